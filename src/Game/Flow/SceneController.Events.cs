using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Flow;

/// <content>Scenes that stand beside the menu or a level at certain moments.</content>
public sealed partial class SceneController
{
    private SceneLoading? _versus;
    private SceneLoading? _celebration;

    /// <summary>Once it is there it stays.</summary>
    public void LoadPvpScene()
    {
        if (_versus is null or { Failure: not null }) _versus = World.Scenes.Load(BaseScenes.Versus);
    }

    public void LoadEndCelebrationScene() => _celebration ??= World.Scenes.Load(BaseScenes.EndCelebration);

    /// <summary>It may still be on its way in.</summary>
    public void UnLoadEndCelebrationScene()
    {
        if (_celebration is not { } leaving) return;
        _celebration = null;
        StartRoutine(Leave());

        IEnumerator Leave()
        {
            while (!leaving.IsDone) yield return null;
            if (leaving.Failure is null) World.Scenes.Unload(leaving.Scene);
        }
    }

    /// <summary>For whoever has had such a scene loaded behind the loading screen.</summary>
    public void OnEventLoaded() => ShowLoadingScreen(false);
}
