/*
 * Keys for the sounds in AudioManagerPresets; each value is written out, so lines may move, but a
 * changed number would redirect stored content.
 */
namespace Korvalo.Game.Shell.Sound.Presets;

/// <summary>Sounds by what happens. Content holds the numbers.</summary>
public enum AudioPresetType
{
    Box_Break = 0,
    Explosion = 1,
    Checkpoint_Reached = 2,
    Plank_Break = 3,
    Glass_Break = 4,
    Pottery_Break = 5,
    FireWorks_01 = 6,
    Chainlink = 7,
    Button_Click = 8,
    Secret_Found = 9,
    Track_Finish = 10,
    Track_Fault = 11,
    Canister_Collected = 12,
    Water_Splash = 13,
}
