using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Flow;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The pages that lie over a level, one at a time.</summary>
public partial class InGameUIController : Singleton<InGameUIController>
{
    /// <summary>Seconds that the player sees how the ride has ended.</summary>
    private const float Aftermath = 1.6f;

    private float _ended;

    /// <summary>The page of a kind.</summary>
    public T? GetUI<T>()
        where T : Component => Object.GetInChildren<T>(includeInactive: true);

    /// <summary>Shows the display of a ride that begins.</summary>
    public void OnStartLevel()
    {
        InputManager.Instance?.SwitchInputMap(InputManager.InputMapType.Core);
        GetUI<InGameUI_On>()?.ResetInput();
    }

    /// <summary>Leaves the level for the menu.</summary>
    public void GoToMenu(bool goToLevels)
    {
        SceneController.Instance?.UnloadCurrentLevel();
        LevelController.Instance?.ResetData();
        MainMenuUI.Instance?.OpenMainMenu(goToLevels);
    }

    protected override void OnStart()
    {
        if (InputManager.Instance is not { } input) return;
        input.Pause += Leave;
        input.CheckPoint += Respawn;
        input.Restart += Respawn;
    }

    protected override void OnFrame()
    {
        if (LevelController.Instance is not { PlayerBike: { IsDestroyed: false } bike } run) return;
        bool hasEnded = run.IsGoalReached || !bike.IsAlive;
        _ended = hasEnded ? _ended + World.Clock.FrameTime : 0f;
        bool isOver = _ended > Aftermath;
        if (isOver && run.IsGoalReached) GoToMenu(goToLevels: true);
        else if (isOver || InputManager.Instance?.WasKeyPressedThisFrame(Key.Backspace) == true) Respawn();
    }

    private void Leave()
    {
        if (LevelController.Instance?.PlayerBike.IsAlive() == true) GoToMenu(goToLevels: true);
    }

    private void Respawn()
    {
        if (LevelController.Instance is { } run && run.PlayerBike.IsAlive()) run.SetCheckpointButtonClicked();
    }
}
