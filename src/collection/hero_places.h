// Where heroes stand in the collection book.
#pragma once

#include "collection/collection.h"
#include "heroes/unit.h"

constexpr int book_grades = 12;  // of each type stand in the book
constexpr int full_entry = 10;   // heroes that one entry takes

inline int place_in_book(const Unit& hero) { return (hero.Type - 1) * book_grades + hero.Grade; }

// The card tells which hero of the roster can be entered there; 0 is none.
inline void show_offer(Unit& card, int hero) {
    card.Unit_ID = hero;
    card.Red_Point->show(hero != 0);
}

void show_class_bonuses(const Collection& book);  // of the chosen class
