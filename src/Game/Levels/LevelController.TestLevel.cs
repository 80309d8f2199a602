using System.Collections;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>
/// For developers: a level that stands in the scene of the game itself is played from the start. Nothing that happens there counts, and a
/// restart makes it anew from its template.
/// </content>
public partial class LevelController
{
    /// <summary>The scene holds a level to try out.</summary>
    public bool DEBUG_TESTAUSTILA;

    /// <summary>The level that is tried out belongs to the second round.</summary>
    public bool DEBUG_SECOND_ROUND;

    private Template? _debugLevelTemplate;
    private SceneObject? _currentDebugLevel;

    /// <summary>The level for trying things out is loaded, which no list of levels holds.</summary>
    public bool CHEAT_IS_TEST_LEVEL { get; private set; }

    /// <summary>Nothing of this run is kept.</summary>
    private bool IsTriedOut => DEBUG_TESTAUSTILA || CHEAT_IS_TEST_LEVEL;

    /// <summary>Forgets the level that was ridden last, so that nothing counts for it.</summary>
    public void CHEAT_BeginTestLevel()
    {
        SetLevelID(-1);
        CHEAT_IS_TEST_LEVEL = true;
    }

    /// <summary>Starts a level anew that is tried out; others restart through the pages over the level.</summary>
    public void SetRestartClicked()
    {
        if (DEBUG_TESTAUSTILA) RestartClicked();
    }

    private void FindTestLevel()
    {
        if (!DEBUG_TESTAUSTILA) return;
        _currentDebugLevel = World.Scenes.Get<LevelMetaData>(includeInactive: true)?.Object;
        _debugLevelTemplate = _currentDebugLevel?.Template;
    }

    private void EnterTestLevel()
    {
        GameState = GameState.NotStarted;
        IRidePages.Current?.OnStartLevel();
        if (MainCamera is not null) CameraProvider.OnCameraChanged(MainCamera);
    }

    private void RestartClicked()
    {
        IsRestart = true;
        ResetData();
        if (!DEBUG_TESTAUSTILA)
        {
            ILevels.Current?.RestartGame();
            return;
        }

        if (_debugLevelTemplate is null || _currentDebugLevel is null) Callbacks.Raise(OnCheckpointActivated, this);
        else StartRoutine(RespawnTestLevel(_debugLevelTemplate, _currentDebugLevel));
    }

    private IEnumerator RespawnTestLevel(Template template, SceneObject old)
    {
        SceneObject fresh = template.Create();
        fresh.Name = old.Name;
        fresh.Transform.SetPose(old.Transform.Position, old.Transform.Rotation);
        SceneObject? parent = old.Parent;
        old.Destroy();
        yield return null;

        _currentDebugLevel = fresh;
        if (parent is null) Object.Scene!.Add(fresh);
        else fresh.MoveTo(parent, keepWorldPose: true);
        Callbacks.Raise(OnCheckpointActivated, this);
        Callbacks.Raise(DebugLevelRespawned);
    }
}
