using System.Collections;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Challenges;

namespace Korvalo.Game.Flow;

/// <content>A level's way out, and what it leaves behind.</content>
public sealed partial class SceneController
{
    /// <summary>A level has gone, and its assets may still be there.</summary>
    private bool _hasOrphanedLevelAssets;

    /// <summary>Takes the present level away, for the player goes back to the menu.</summary>
    public void UnloadCurrentLevel()
    {
        if (!IsLevelLoaded) return;
        RemoveLevel();
        _currentlyLoadedSceneName = null;
        LevelChallengeController.ClearSelectedChallenge();
        Callbacks.Raise(LevelUnloaded, this);
    }

    private IEnumerator UnloadScene(Action onUnloaded, bool sweep)
    {
        if (sweep) yield return SweepOrphanedAssets();
        else yield return null;
        if (RemoveLevel())
        {
            yield return null;
            CollectGarbage();
        }

        _currentlyLoadedSceneName = null;
        yield return null;
        onUnloaded();
    }

    private IEnumerator SweepOrphanedAssets()
    {
        if (!_hasOrphanedLevelAssets) yield break;
        _hasOrphanedLevelAssets = false;
        yield return null;
        World.Assets.FreeUnused();
    }

    /// <summary>Makes room for the next level where the last one was, beside the game, so that the loading bar keeps moving.</summary>
    private static void CollectGarbage() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    /// <summary>
    /// Gives the system back what loading has left behind. The loading bar stands still for some 25 milliseconds; it would for half as long again
    /// if the newest objects weren't looked through in a frame of their own.
    /// </summary>
    private static IEnumerator GiveMemoryBack()
    {
        GC.Collect(0, GCCollectionMode.Forced, blocking: true);
        yield return null;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>False where there was no level.</summary>
    private bool RemoveLevel()
    {
        if (_level is null) return false;
        World.Scenes.Unload(_level);
        _level = null;
        _hasOrphanedLevelAssets = true;
        return true;
    }
}
