/*
 * Holds the sentences from which loading picks at most one for the player: SaveFile sets its
 * notice while reading, and LocalDataManager may replace it before queuing it. An empty notice
 * queues nothing.
 */
namespace Korvalo.Game.Data.Saving;

/// <summary>What the player is told of the save: one sentence that says what happened and what was kept.</summary>
internal static class SaveNotices
{
    /// <summary>
    /// Also used when the save itself is missing and only its backup could be read.
    /// </summary>
    public const string Restored = "Your last save was damaged, so you go on from the one just before it.";

    public const string Lost =
        "Your saved progress was damaged beyond repair, so you start anew; the damaged files are kept beside the new save.";

    /// <summary>
    /// Replaces the file's own notice when reading threw although this copy holds the claim.
    /// </summary>
    public const string Unreadable =
        "Your saved progress can't be opened now, so nothing is saved until you start the game again; the save itself is untouched.";

    /// <summary>
    /// Goes before the other notices of a load, since without the claim nothing is written at all.
    /// </summary>
    public const string SecondCopy =
        "The game is already running, so what you achieve in this window is not saved; the other one keeps your progress.";

    public const string PartlyUnreadable =
        "Part of your progress can't be read by this version of the game and starts anew; a copy of the old save is kept.";

    public const string SavingFails =
        "New progress can't be saved, maybe because the disk is full; what was saved before is safe, and each change tries again.";
}
