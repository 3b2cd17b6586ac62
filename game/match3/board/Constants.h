/*
 * Holds the fixed ids, lookup names and tuning numbers that the board code shares, and declares a
 * few lookups built on them. Ids lead to names by position: a bomb's id minus Bomb_R0 is its
 * radius, and that radius is the index into the bomb tables. The strings are keys, so a change
 * here has to be matched wherever the thing of that name is defined. No member needs a Constants
 * object.
 */
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/match3/board/Utils.h"

// Stays outside the namespace: declared inside, it would be another class, Match3Engine::Chip, and
// GetCoinsByChip would no longer take the board's chip.
class Chip;

namespace Match3Engine {

// The vocabulary of the board: ids of all kinds of pieces, names of templates, effects, clips and sounds, numbers.
struct Constants {
    // What goals count, and what pieces report when they are collected. 0 to 5 are the fruits.
    enum ChipType {
        // These enumerators are unscoped, so they turn into int by themselves and can be
        // subtracted from a chip's id, as GetCoinsByChip does. Null is -1: rule it out before
        // using an id as an index.
        Null = -1, Cherry = 0, Apple = 1, Bilberry = 2, Lemon = 3, Grape = 4, Raspberry = 5, Nut = 6,
        Strawberry = 7, Jam = 8, Firework = 9, Water = 10, PhotoPart = 11, Ground = 12, Ladybug = 13, Coin = 14,
        // The bombs must stay consecutive and in order of radius, because the radius is found by
        // subtraction: Bomb_R2 is 23 - 21 = 2. Rainbow has to follow directly, since 25 - 21 = 4
        // is its place in BombNames.
        Lizard = 15, Honey = 16, ColorBlock = 17, Grass = 18, Empty = 20, Bomb_R0 = 21, Bomb_R1 = 22, Bomb_R2 = 23,
        Bomb_R3 = 24, Rainbow = 25, Block = 27, Stone = 28, Lawnmower = 29, OneLevelLock = 30, TwoLevelLock = 31,
        // The numbers jump from 32 to 38 here, so the ids cannot be walked by adding one.
        NoChip = 32, BidirectionalDrill = 38, ColorBottle = 39, MultiSlotBlock = 40, SwapRocket = 41,
        // A second run starts here and goes without gaps to BlockContainer, 1015. NEW_MAX_FRUIT,
        // 1000, is the number just below it.
        ColoredItem = 1001, RiddleBox = 1002, IceMushroom = 1003, IceChestnut = 1004, Pumpkin = 1005,
        SantaHat = 1006, Snowflake = 1007, ColorBall = 1008, ToyBox = 1009, DragonRocket = 1010, IceBomb = 1011,
        HeartBox = 1012, EasterEgg = 1013, Panther = 1014, BlockContainer = 1015
    };
    // What level cells and the chip set call pieces. 7, 8 and 11 are not what the goals mean by them.
    struct GsChipType {
        // Go between this list and ChipType by meaning, not by number: Firework is 11 here and 9
        // there, where 11 is PhotoPart. The values 10, 13, 17, 21 to 25 and 1001 have the same
        // name in both. The enclosing struct keeps equal names such as Water from clashing with
        // the unscoped ones of ChipType.
        enum Id {
            Acorn = 6, Juice = 7, Cap = 8, Water = 10, Firework = 11, Ladybug = 13, ColorBlock = 17, Bomb_R0 = 21,
            Bomb_R1 = 22, Bomb_R2 = 23, Bomb_R3 = 24, Rainbow = 25, ColoredItem = 1001
        };
    };
    // Scoped, so a value needs a cast before it can serve as an id or an index. 0 to 5 agree with
    // the fruits of ChipType, but Cap, 8, follows GsChipType; in ChipType 8 is Jam.
    enum class SimpleChipType {
        RandomColor = -1, Cherry = 0, Apple = 1, Bilberry = 2, Lemon = 3, Grape = 4, Raspberry = 5, Cap = 8, Water = 10
    };
    enum class ChipGroup { None, Berry, Treasure, Powerup, Bonus, Trash };
    // What the maps of a new board say besides ids.
    struct FieldGeneration {
        // Both lie below -1, which is already taken by Null, RandomColor and the defaults that
        // follow, so a map can hold these marks next to piece ids without confusion.
        static constexpr int RANDOM_CHIP_MAP_CONST = -2, IGNORE_CHIP_MAP_CONST = -3;
        static constexpr int DEFAULT_CHIP_ID = -1, DEFAULT_CHIP_MATCH_ID = -1;
    };

    // --- explosions: the cells that a bomb of a radius (0 to 3) destroys, and the ring around them that it only
    // pushes. From the lowest row up, each from left to right, without the bomb's own cell.
    static const std::vector<CellOffset>& GetExplosionMap(int radius);
    // No cell is in both maps of one radius. Radius 0 destroys 4 cells and pushes 8; radius 1
    // destroys 20 and pushes 16.
    static const std::vector<CellOffset>& GetImpulseMap(int radius);
    // Answers 0 for a radius that the coin table lacks, negative ones included, whereas the two
    // maps throw.
    static int GetCoinsByBomb(int radius);
    // Goes by the chip's powerup first: a bomb with id 23 has radius 2 and gives 2 coins, a
    // rainbow gives 3, and any other chip 0. A bomb's id must lie in the run from Bomb_R0, since
    // the radius is taken from it.
    static int GetCoinsByChip(const Chip& chip);
    // Comes back empty when the bundle loader, its task settings or an entry for the id is
    // missing, so callers must be ready for a blank key.
    static std::string GetLocalizationString(int id);   // the key of a goal's text

    // --- names by number
    using Name = const char*;
    // Positions 0 to 5 match the fruit ids: Lemon, 3, is "SimpleChipYellow". Beyond them position
    // and id part: "Cap" stands at 7, while GsChipType numbers Cap 8.
    static constexpr std::array<Name, 8> SimpleChipNames{
        "SimpleChipOrange", "SimpleChipRed", "SimpleChipBlue", "SimpleChipYellow",
        "SimpleChipPurple", "SimpleChipGreen", "SimpleChipTurquoise", "Cap"};
    // Runs parallel to SimpleChipNames, colour by colour, but is one shorter: the cap has no
    // entry, so index 7 is out of range here.
    static constexpr std::array<Name, 7> SimpleChipCrushNames{
        "CrushChipOrange", "CrushChipRed", "CrushChipBlue", "CrushChipYellow",
        "CrushChipPurple", "CrushChipGreen", "CrushChipTurquoise"};
    // The index is the id minus Bomb_R0, for the rainbow too: 25 - 21 = 4.
    static constexpr std::array<Name, 5> BombNames{"Bomb_R0", "Bomb_R1", "Bomb_R2", "Bomb_R3", "Rainbow"};
    // This table and the two after it have one entry for each radius and none for the rainbow.
    // Index 4, which BombNames accepts, is past their end.
    static constexpr std::array<Name, 4> BombCrushEffects{
        "Bomb_R0_Boom", "Bomb_R1_Boom", "Bomb_R2_Boom", "Bomb_R3_Boom"};
    static constexpr std::array<Name, 4> BombBlotEffects{
        "Bomb_R0_Blot", "Bomb_R1_Blot", "Bomb_R2_Blot", "Bomb_R3_Blot"};
    static constexpr std::array<Name, 4> BombCrushSounds{"Bomb0Crush", "Bomb1Crush", "Bomb2Crush", "Bomb3Crush"};
    // Indexed by radius. The size is deduced from the values, and GetCoinsByBomb checks against
    // that size, so an added value widens the accepted range without other changes. It already
    // reaches radius 5, while the explosion maps end at 3.
    static constexpr std::array COINS_FOR_BOMB_MAP{1, 1, 2, 3, 3, 3};

    // --- templates of pieces, layers and what moves among them
    static constexpr Name EMPTY_SLOT = "SlotEmpty";
    // A Name is a bare pointer: == between two of them compares addresses, so compare texts
    // through std::string_view. ContentAssistant::GetItem takes a string_view, to which a Name
    // converts by itself.
    static constexpr Name WATER = "Water";
    // Also the beginning of the seven colour names in SimpleChipNames, which are complete keys of
    // their own.
    static constexpr Name BERRY = "SimpleChip";
    static constexpr Name WALL = "Wall";
    static constexpr Name JELLY = "Jelly";
    static constexpr Name GNOME = "Gnome";
    static constexpr Name BLOCK = "Block";
    static constexpr Name STONE = "Stone";
    static constexpr Name BERRIES_BUSH = "BerriesBush";
    static constexpr Name FLOWERBED = "Flowerbed";
    static constexpr Name OBSTACLE = "Obstacle";
    static constexpr Name COLLECTOR = "Collector";
    static constexpr Name PORTAL = "Portal";
    static constexpr Name GROUND = "Ground";
    static constexpr Name EMPTY_CHIP = "EmptyChip";
    static constexpr Name JUICE = "JuiceChip";
    // The same text is the last entry of SimpleChipNames; change both together.
    static constexpr Name CAP = "Cap";
    static constexpr Name ACORN = "AcornChip";
    static constexpr Name WEB_LOCK = "WebLock";
    static constexpr Name FLY_COIN = "FlyCoin";
    static constexpr Name FLY_ENERGY = "FlyEnergy";
    static constexpr Name TRANSPORTER_BACK = "TransporterBack";
    static constexpr Name TRANSPORTER = "Transporter";
    static constexpr Name LIGHTNING = "Lightning";
    static constexpr Name SMOOTH_LIGHTNING = "SmoothLightning";
    static constexpr Name LIZARD_HOLE = "LizardHole";
    static constexpr Name LIZARD = "Lizard";
    static constexpr Name FIREWORK = "Firework";
    static constexpr Name WELL = "Well";
    static constexpr Name LAWNMOWER = "Lawnmower";
    static constexpr Name BIDIRECTIONAL_DRILL = "BidirectionalDrill";
    static constexpr Name COLOR_BOTTLE = "ColorBottle";
    static constexpr Name COLORED_ITEM = "ColoredItem";
    // The constant and its key are spelt differently, so a search for one does not find the other.
    static constexpr Name MULTY_SLOT_BLOCK = "MultiSlotBlock";
    static constexpr Name SWAPROCKET = "SwapRocket";
    static constexpr Name RIDDLE_BOX = "RiddleBox";
    static constexpr Name ICE_MUSHROOM = "IceMushroom";
    static constexpr Name DUMMY_CHIP = "DummyChip";
    static constexpr Name PUMPKIN_CHIP = "Pumpkin";
    static constexpr Name SANTA_HAT = "SantaHat";
    static constexpr Name SNOWFLAKE = "Snowflake";
    static constexpr Name COLOR_BALL = "ColorBall";
    static constexpr Name TOY_BOX = "ToyBox";
    static constexpr Name DRAGON_ROCKET = "DragonRocket";
    static constexpr Name ICE_BOMB = "IceBomb";
    static constexpr Name HEART_BOX = "HeartBox";
    static constexpr Name EASTER_EGG = "EasterEgg";
    static constexpr Name GROUND_COMPOSITE = "GroundComposite";
    static constexpr Name PANTHER = "Panther";
    static constexpr Name BLOCK_CHIP = "BlockChip";
    static constexpr Name CHIP_CONTENT = "ChipContent";
    static constexpr Name COIN_CONTENT = "CoinContent";
    static constexpr Name ICE_ABILITY = "IceAbility";
    // The key has no "Ability" at its end, unlike the other abilities in this group.
    static constexpr Name ICE_CHESTNUT_ABILITY = "IceChestnut";
    static constexpr Name FULL_LOCK_ABILITY = "FullLockAbility";
    static constexpr Name HONEY_ABILITY = "HoneyAbility";
    static constexpr Name PANTHER_PATH_ABILITY = "PantherPathAbility";
    static constexpr Name LOCK_ABILITY = "LockAbility";
    static constexpr Name PANTHER_TARGET_ABILITY = "PantherTargetAbility";
    static constexpr Name BURN_POINT = "BurnPoint";

    // --- effects
    static constexpr Name FROST_BOOM_EFFECT = "Frost_Boom";
    static constexpr Name FLY_PARTICLES_EFFECT = "FlyParticle";
    static constexpr Name LOCK_CRUSH_EFFECT = "RopeCrush";
    static constexpr Name FIREWORK_CRUSH_EFFECT = "BombCorn_Boom";
    static constexpr Name BOMB_APPEAR_EFFECT = "Bomb_Appear";
    static constexpr Name HONEY_CRUSH_EFFECT = "HoneyCrush";
    static constexpr Name JELLY_CRUSH_EFFECT = "JellyCrush";
    static constexpr Name JELLY_L1_CRUSH_EFFECT = "JellyCrush1";
    static constexpr Name RAINBOW_CRUSH_EFFECT = "Rainbow_Boom_small";
    static constexpr Name RAINBOW_MIX_CRUSH_EFFECT = "Rainbow_Boom";
    static constexpr Name ROCKET_EFFECT = "Rocket";
    static constexpr Name HAMMER_BOOSTER_EFFECT = "Raker";
    // Constants ending in PREFIX are only the beginning of a name. Put them into a std::string
    // before appending the rest, because two character pointers cannot be added.
    static constexpr Name SIMPLE_CHIP_COLLECT_EFFECT_PREFIX = "SimpleChipCollectEffect_";
    static constexpr Name HONEY_COLLECT_EFFECT = "HoneyCollectEffect";
    // Bomb, colour bottle, coloured item and lawnmower use this same text. To give one of them its
    // own effect, change its constant alone; to rename the effect, change all four.
    static constexpr Name BOMB_COLLECT_EFFECT = "EnergyCollectEffect";
    static constexpr Name COLOR_BOTTLE_COLLECT_EFFECT = "EnergyCollectEffect";
    static constexpr Name FIREWORK_COLLECT_EFFECT = "FireworkCollectEffect";
    static constexpr Name COLORED_ITEM_COLLECT_EFFECT = "EnergyCollectEffect";
    static constexpr Name LAWNMOWER_COLLECT_EFFECT = "EnergyCollectEffect";
    static constexpr Name ACORN_COLLECT_EFFECT = "AcornCollectEffect";
    static constexpr Name COLOR_BALL_COLLECT_EFFECT_PREFIX = "ColorBallCollectEffect_";
    static constexpr Name GROUND_COIN_COLLECT_EFFECT = "GroundCoinCollectEffect";
    static constexpr Name HEART_BOX_COLLECT_EFFECT = "HeartBoxCollectEffect";
    static constexpr Name ICE_MUSHROOM_COLLECT_EFFECT = "IceMushroomCollectEffect";
    static constexpr Name MUSHROOM_COLLECT_EFFECT = "MushroomCollectEffect";
    static constexpr Name BALLOON_COLLECT_EFFECT_PREFIX = "BalloonCollectEffect_";
    static constexpr Name SANTA_HAT_COLLECT_EFFECT = "SantaHatCollectEffect";
    static constexpr Name SNOWFLAKE_COLLECT_EFFECT = "SnowflakeCollectEffect";
    static constexpr Name TOYBOX_TOY_COLLECT_EFFECT = "ToyBoxToyCollectEffect";
    static constexpr Name BERRY_FROM_BUSH_COLLECT_EFFECT = "BerryFromBushCollectEffect";
    static constexpr Name BLOCK_COLLECT_EFFECT = "BlockCollectEffect";
    static constexpr Name ONE_LEVEL_LOCK_COLLECT_EFFECT = "LockOneLevelCollectEffect";
    static constexpr Name TWO_LEVEL_LOCK_COLLECT_EFFECT = "LockTwoLevelCollectEffect";
    static constexpr Name STONE_COLLECT_EFFECT = "StoneCollectEffect";
    static constexpr Name EASTER_EGG_COLLECT_EFFECT_PREFIX = "EasterEggCollectEffect_";
    // Unlike the other prefixes, this one has no underscore at its end, so whatever is appended
    // follows the last letter directly.
    static constexpr Name PANTHER_TARGET_COLLECT_EFFECT_PREFIX = "PantherCollectEffect";
    static constexpr Name MOVECAP_COLLECT_EFFECT = "MoveCapCollectEffect";
    static constexpr Name DRAGON_ROCKET_FLY_EFFECT = "DragonRocketFly";
    static constexpr Name BALLOON_FLY_EFFECT_PREFIX = "BalloonFlyEffect_";
    static constexpr Name SWAP_CHIP_EFFECT = "MatchEffect";
    static constexpr Name POKE_CHIP_EFFECT = "PokeEffect";
    static constexpr Name BOMB_MIX_LINE_ONCE_HORIZONTAL = "Ray_line_once_horizontal";
    static constexpr Name BOMB_MIX_LINE_ONCE_VERTICAL = "Ray_line_once_vertical";
    static constexpr Name BOMB_MIX_LINE_TRIPLE_HORIZONTAL = "Ray_line_triple_horizontal";
    static constexpr Name BOMB_MIX_LINE_TRIPLE_VERTICAL = "Ray_line_triple_vertical";
    static constexpr Name BOMB_MIX_CROSS_ONCE = "Ray_cross_once";
    static constexpr Name BOMB_MIX_CROSS_TRIPLE = "Ray_cross_triple";
    static constexpr Name ICE_CRUSH_EFFECT = "IceCrush";
    // Stone, bottle and block share this effect name. The same text turns up again among the clips
    // and the sounds, so a blind replacement of it would change those too.
    static constexpr Name STONE_CRUSH_EFFECT = "BlockCrush";
    static constexpr Name BOTTLE_CRUSH_EFFECT = "BlockCrush";
    static constexpr Name BLOCK_CRUSH_EFFECT = "BlockCrush";
    static constexpr Name HAMMER_BOOSTER_CRUSH_EFFECT = "RakerCrush";
    static constexpr Name RAINBOW_CHIPS_DEFEAT_EFFECT = "ChipDefeatEffect";
    static constexpr Name COLLECT_ITEM_ON_TARGET_EFFECT = "GetElement_match3";
    static constexpr Name ICE_CLICK_EFFECT = "Star_glare";
    static constexpr Name COLLAPSE_BOMB_EFFECT = "Bomb_Appear_Match";
    static constexpr Name HONEY_CLICK_EFFECT = "HoneyTap";
    // The flowerbed's tap uses the same text, though its crush has an effect of its own,
    // "WoodCrush".
    static constexpr Name BLOCK_CLICK_EFFECT = "WoodTap";
    static constexpr Name COLOR_BOTTLE_CLICK_EFFECT = "StarTap";
    static constexpr Name FLOWERBED_CLICK_EFFECT = "WoodTap";
    static constexpr Name FLOWERBED_CRUSH_EFFECT = "WoodCrush";
    static constexpr Name WALL_CLICK_EFFECT = "WallTap";
    static constexpr Name STONE_CLICK_EFFECT = "StoneTap";
    static constexpr Name SNOWFLAKE_CLICK_EFFECT = "SnowTap";
    static constexpr Name SNOWFLAKE_CRUSH_EFFECT = "SnowCrash";
    static constexpr Name TOYBOX_CLICK_EFFECT = "RedBoxTap";
    static constexpr Name TOYBOX_CRUSH_EFFECT = "RedBoxCrash";
    static constexpr Name COLORBALL_CLICK_EFFECT = "StarTap";
    static constexpr Name HEARTBOX_CLICK_EFFECT = "StoneHeartTap";
    static constexpr Name HEARTBOX_CRUSH_EFFECT = "StoneHeartCrash";

    // --- clips
    static constexpr Name BLOCK_CRUSH_ANIM = "BlockCrush";
    static constexpr Name BOTTLE_CRUSH_ANIM = "BottleBung";
    // The text is what gets looked up, and here it speaks of grass, not of stone.
    static constexpr Name STONE_CRUSH_ANIM = "GrassFadeOut";
    // Shared with BLOCK_CRUSH_ANIM: an edit to that clip shows on both.
    static constexpr Name HONEY_CRUSH_ANIM = "BlockCrush";
    static constexpr Name MINIMIZING_ANIM = "Minimizing";
    static constexpr Name CHIP_BORN_ANIM = "ChipBorn";
    static constexpr Name CHIP_HIDE_ANIM = "ChipHide";
    static constexpr Name FLASHING_ANIM = "Flashing";
    static constexpr Name RAINBOW_CHIPS_DEFEAT_ANIM = "RainbowDefeat";
    static constexpr Name CHIP_MATCH_VERTICAL_ANIM_UP = "ChipMatchVerticalMUp";
    static constexpr Name CHIP_MATCH_VERTICAL_ANIM_DOWN = "ChipMatchVerticalMDown";
    static constexpr Name CHIP_MATCH_HORIZONTAL_ANIM_L = "ChipMatchHorizontalML";
    static constexpr Name CHIP_MATCH_HORIZONTAL_ANIM_R = "ChipMatchHorizontalMR";
    static constexpr Name CHIP_FAKE_MATCH_LEFT_ANIM = "ChipMatchFailLeft";
    static constexpr Name CHIP_FAKE_MATCH_RIGHT_ANIM = "ChipMatchFailRight";
    static constexpr Name CHIP_FAKE_MATCH_DOWN_ANIM = "ChipMatchFailDown";
    static constexpr Name CHIP_FAKE_MATCH_UP_ANIM = "ChipMatchFailUp";
    // Bamboo and pumpkin name the same clip, so a change to it reaches all three.
    static constexpr Name CHIP_TAP_SQUASH_ANIM = "ChipTapSquash";
    static constexpr Name BAMBOO_CLICK_ANIM = "ChipTapSquash";
    static constexpr Name PUMPKIN_CLICK_ANIM = "ChipTapSquash";
    static constexpr Name MOTOR_ANIM = "MotorShake";
    static constexpr Name DRAGON_ROCKET_ACTIVATE_ANIM = "StartDragonRocket";

    // --- sounds
    static constexpr Name COINS_ADD_SOUND = "CoinsAdd";
    static constexpr Name COIN_GET_SOUND = "GetCoin";
    static constexpr Name MATCH_FLY = "MatchFly";
    static constexpr Name JAM_BOTTOM_SOUND = "JamBottom";
    static constexpr Name CHIP_CRUSH_SOUND = "ChipCrush";
    static constexpr Name CHIP_HIT_SOUND = "ChipHit";
    static constexpr Name ICE_CRUSH_SOUND = "IceCrush";
    // ROPE_CRUSH_SOUND has the same text, and so has the effect LOCK_CRUSH_EFFECT.
    static constexpr Name LOCK_CRUSH_SOUND = "RopeCrush";
    static constexpr Name GRASS_CRUSH_SOUND = "GrassCrush";
    static constexpr Name BLOCK_CRUSH_SOUND = "BlockCrush";
    static constexpr Name BOTTLE_CRUSH_SOUND = "BlockCrush";
    static constexpr Name STONE_CRUSH_SOUND = "BlockCrush";
    static constexpr Name FLASK_FILL_SOUND = "FlaskFill";
    static constexpr Name RAINBOW_CRUSH_SOUND = "RainbowCrush";
    static constexpr Name RAINBOW_TILE_CHARGE_SOUND = "TileCharge";
    static constexpr Name RAINBOW_CREATE_SOUND = "CreateRainbow";
    static constexpr Name BOMB_CREATE_SOUND = "CreateBomb";
    static constexpr Name TIME_WARNING_SOUND = "TimeWarning";
    static constexpr Name YOU_WIN_SOUND = "YouWin";
    static constexpr Name YOU_LOSE_SOUND = "YouLose";
    static constexpr Name MENU_MUSIC_SOUND = "Menu";
    static constexpr Name FIELD_MUSIC_SOUND = "Field";
    static constexpr Name SWAP_FAILED_SOUND = "SwapFailed";
    static constexpr Name SWAP_SUCCESS_SOUND = "SwapSuccess";
    static constexpr Name ROPE_CRUSH_SOUND = "RopeCrush";
    static constexpr Name BUY_SOUND = "Buy";
    static constexpr Name TILES_TAP_SOUND = "TapTiles";
    static constexpr Name TILES_FREEZED_TAP_SOUND = "TapFreezedTiles";
    static constexpr Name TILES_JELLY_TAP_SOUND = "TapJellyTiles";
    static constexpr Name TILES_STONE_TAP_SOUND = "TapStoneTiles";
    static constexpr Name TILES_TIED_TAP_SOUND = "TapTiedTiles";
    static constexpr Name ROCKET_FLY_SOUND = "RocketFly";
    static constexpr Name UNIQUE_OBJECT_APPEAR_SOUND = "UniqueObjectAppearSound";
    // Copy the key exactly: this one and "click_ice" begin with a small letter, the other sounds
    // with a capital.
    static constexpr Name FAKE_MOVE_SOUND = "fakeMoveSound";
    static constexpr Name SNOWFLAKE_CLICK_SOUND = "click_ice";
    static constexpr Name MOTOR_SOUND = "MotorRun";
    static constexpr Name DRAGON_ROCKET_FLY_SOUND = "Launch3";

    // --- operations called by name
    static constexpr Name DESTROY_CHIP_FUNC = "DestroyChipFunction";
    // The compiler does not check a name held as text, so renaming the operation means changing
    // this string by hand.
    static constexpr Name GRAVITY_REACTION_FUNC = "GravityReaction";

    // --- settings
    static constexpr Name PATH_TO_TOYBOX_BUILD_SETTINGS = "Match3/ToyBoxResources";
    // Ends in "Resource", as do the other build settings except those of the toy box, which end in
    // "Resources".
    static constexpr Name PATH_TO_COLORBALL_BUILD_SETTINGS = "Match3/ColorBallResource";
    static constexpr Name PATH_TO_DRAGON_ROCKET_BUILD_SETTINGS = "Match3/DragonRocketResource";
    static constexpr Name PATH_TO_DRAGON_ROCKET_FLY_BUILD_SETTINGS = "Match3/DragonRocketFlyResource";
    static constexpr Name PATH_TO_COLOR_BOTTLE_BUILD_SETTINGS = "Match3/ColorBottleResource";
    static constexpr Name PATH_TO_COLORED_ITEM_BUILD_SETTINGS = "Match3/ColoredItemResource";
    static constexpr Name PATH_TO_TASK_SETTINGS = "Match3/TaskDataBase";
    static constexpr Name PATH_TO_CHIPSET_SETTINGS = "Match3/ChipsetResource";

    // --- layers of drawing
    static constexpr Name DEFAULT_RENDER_LAYER = "Default";
    static constexpr Name PARTICLES_RENDER_LAYER = "Particles";

    // --- texts
    static constexpr Name COLLECT_GNOME_LOC = "CollectGnome";
    static constexpr Name COLLECT_JAM_LOC = "CollectJam";
    static constexpr Name COLLECT_NUT_LOC = "CollectNut";
    static constexpr Name CLEAR_HONEY = "ClearHoney";
    static constexpr Name COLLECT_LIZARD = "CollectLizards";
    static constexpr Name COLLECT_ICE_MUSHROOM_LOC = "CollectIceMushroom";

    // --- numbers
    static constexpr int DEFAULT_RENDER_LAYER_ORDER = 20, LAYER_ADD = 2, LAYER_ADD_FOR_CHIP = 1;
    // BOMB_MAX_RADIUS goes with the explosion maps and the bomb tables, which stop at radius 3. A
    // larger bomb needs a new row of half-widths, longer map arrays and an entry in each table of
    // bomb names, effects and sounds.
    static constexpr int SCORE_C = 10, BOMB_MAX_RADIUS = 3, BOMBS_MAX_CHAIN = 5;
    static constexpr int FLOWERBED_CHIP_CHANGE_COUNT = 5, FLOWERBED_MAX_LEVEL = 3;
    // OUT_OF_RANGE_COLOR has the same number as Null and RandomColor, so a bare -1 does not tell
    // which of them is meant.
    static constexpr int CONVERT_TO_POWERUP_MAX_BOMBS_COUNT = 15, OUT_OF_RANGE_COLOR = -1;
    // GetCoinsByChip takes the rainbow's reward from here but a bomb's from COINS_FOR_BOMB_MAP;
    // changing BOMB_TO_COIN_REWARD does not alter its answer.
    static constexpr int RAINBOW_TO_COIN_REWARD = 3, BOMB_TO_COIN_REWARD = 1, MOVE_TO_COIN_REWARD = 1;
    static constexpr int OLD_MAX_FRUIT = 11, NEW_MAX_FRUIT = 1000;
    static constexpr float SLOT_IMG_REF_SIZE = 90, BOMBS_CHAIN_ENERGY_BOOST = 1.5f, DEFAULT_FLY_CHIP_UPSCALE = 1;
    static constexpr float WAIT_BOMB_APPEAR_EFFECT = 0.1f, R2_BOMB_CHANCE = 0.1f, BOMB_MIX_RAY_DELAY = 0.15f;
    static constexpr float BOMB_IMPULSE_DURATION = 0.25f, BOMB_IMPULSE_LOOP_DURATION = 0.25f;
    // The loop's factor is half that of the single impulse, while their durations are equal.
    static constexpr float BOMB_IMPULSE_FACTOR = 0.5f, BOMB_IMPULSE_LOOP_FACTOR = 0.25f;
    // Emptying goes three times as fast as filling: an amount of 15 takes 3 units of time to fill
    // and 1 to empty.
    static constexpr float COLOR_BOTTLE_FILLING_SPEED = 5, COLOR_BOTTLE_UNFILLING_SPEED = 15;
    // Water takes half the time of fruit.
    static constexpr float FLOWERBED_FRUIT_UNFILL_TIME = 0.05f, FLOWERBED_WATER_UNFILL_TIME = 0.025f;
};

}   // namespace Match3Engine
