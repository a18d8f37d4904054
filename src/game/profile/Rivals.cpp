/*
 * A fixed table of rivals, handed out as a view of static data, so nothing is copied and the span
 * stays good for the whole run.
 */
#include "game/profile/Rivals.h"

namespace Game {
namespace {

// Must stay sorted by falling fans, because RankInfoData finds the player's place by the first row
// with fewer. It takes the first 99 entries, down to Gina with 98, so a player with 98 fans or
// fewer comes last and one with 99 passes her. Names are no keys: Lily and Ruby each stand here
// twice, with different fans. Saved games keep their own copy of the rows, so a change here
// reaches only lists made afterwards.
constexpr Rival all[] = {
    {"Amelie", 51810}, {"Bella", 46122}, {"Carla", 42671}, {"Daisy", 40041}, {"Elena", 37673}, {"Fiona", 35487},
    {"Greta", 33502},  {"Hana", 31750},  {"Iris", 30025},  {"Jade", 28494},  {"Kira", 27188},  {"Lola", 25711},
    {"Mila", 24536},   {"Nora", 23369},  {"Olive", 22191}, {"Pia", 21217},   {"Rosa", 20342},  {"Stella", 19673},
    {"Tara", 18868},   {"Una", 18137},   {"Vera", 17560},  {"Wendy", 16751}, {"Yara", 16024},  {"Zoe", 15313},
    {"Anouk", 14667},  {"Bibi", 14069},  {"Clara", 13544}, {"Dora", 12943},  {"Emma", 12406},  {"Flora", 11841},
    {"Gloria", 11338}, {"Heidi", 10919}, {"Ida", 10485},   {"Lily", 10002},  {"Juna", 9700},   {"Kaya", 9357},
    {"Lena", 8940},    {"Mona", 8624},   {"Nina", 8237},   {"Olga", 7961},   {"Paula", 7633},  {"Rita", 7286},
    {"Sara", 7080},    {"Tess", 6721},   {"Uma", 6372},    {"Vicky", 6097},  {"Ruby", 5843},   {"Wilma", 5589},
    {"Xenia", 5301},   {"Yuna", 4997},   {"Zara", 4723},   {"Alma", 4496},   {"Bonnie", 4314}, {"Lily", 4105},
    {"Cleo", 3945},    {"Dina", 3811},   {"Edda", 3636},   {"Faye", 3596},   {"Gwen", 3414},   {"Helen", 3224},
    {"Ivy", 3172},     {"Jill", 3021},   {"Kate", 2915},   {"Lara", 2703},   {"Maya", 2673},   {"Nelly", 2556},
    {"Ruby", 2387},    {"Opal", 2227},   {"Penny", 2015},  {"Robin", 1950},  {"Sofia", 1896},  {"Tina", 1804},
    {"Viola", 1779},   {"Wanda", 1662},  {"Ylva", 1563},   {"Zita", 1422},   {"Anna", 1265},   {"Betty", 1030},
    {"Coco", 873},     {"Della", 716},   {"Esme", 589},    {"Frida", 505},   {"Gaby", 421},    {"Holly", 386},
    {"Inga", 333},     {"Josie", 312},   {"Karla", 303},   {"Lucy", 276},    {"Mia", 254},     {"Nadia", 221},
    {"Oda", 197},      {"Peggy", 182},   {"Rhea", 164},    {"Sally", 153},   {"Thea", 138},    {"Trudy", 127},
    {"Vita", 113},     {"Willa", 104},   {"Gina", 98},     {"Zelda", 82},
};

}  // namespace

std::span<const Rival> Rivals() { return all; }

}  // namespace Game
