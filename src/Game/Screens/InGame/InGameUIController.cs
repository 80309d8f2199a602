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
    private readonly List<InGameUI_Base> _pages = [];
    private InGameUI_Base? _currentPage;

    /// <summary>The page of a kind.</summary>
    public T? GetUI<T>()
        where T : Component => Object.GetInChildren<T>(includeInactive: true);

    /// <summary>Shows one page in place of all others. Controls drive only while the display of the ride is shown.</summary>
    public void Switch<T>()
        where T : InGameUI_Base
    {
        if (GetUI<T>() is not { } page)
        {
            D.LogError($"Page {typeof(T).Name} not found in pageMap", this);
            return;
        }

        InputManager.Instance?.SwitchInputMap(page is InGameUI_On ? InputManager.InputMapType.Core : InputManager.InputMapType.UI);
        _currentPage?.Exit();
        _currentPage = page;
        page.Enter();
    }

    public void HideAll()
    {
        foreach (InGameUI_Base page in _pages) page.Exit();
    }

    /// <summary>Shows the display of a ride that begins.</summary>
    public void OnStartLevel() => Switch<InGameUI_On>();

    /// <summary>Brings the player back to the last checkpoint, if there is one.</summary>
    public void OnCheckpointButtonClicked()
    {
        LevelController.Instance?.SetCheckpointButtonClicked();
        Switch<InGameUI_On>();
    }

    public void OnRestartButtonClicked()
    {
        if (LevelController.Instance is { } run)
        {
            run.IsRestart = true;
            if (run.DEBUG_TESTAUSTILA) run.SetRestartClicked();
            else SceneController.Instance?.RestartGame();
        }

        OnStartLevel();
    }

    /// <summary>Races can't be begun anew.</summary>
    public void OnQuickRestartInput()
    {
        if (LevelController.Instance is not { IsVersusLevel: true }) OnRestartButtonClicked();
    }

    public void OnQuickCheckpointInput()
    {
        if (LevelController.Instance is { IsCheckpointReached: true, IsGoalReached: false }) OnCheckpointButtonClicked();
        else OnQuickRestartInput();
    }

    /// <summary>Leaves the level for the menu.</summary>
    public void GoToMenu(bool goToLevels)
    {
        SceneController.Instance?.UnloadCurrentLevel();
        LevelController.Instance?.ResetData();
        MainMenuUI.Instance?.OpenMainMenu(goToLevels);
        HideAll();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        Object.CollectInChildren(_pages, includeInactive: true);
        foreach (InGameUI_Base page in _pages) page.Init(this);
    }

    protected override void OnStart()
    {
        if (InputManager.Instance is not { } input) return;
        input.Pause += Leave;
        input.CheckPoint += RespawnWhileRiding;
        input.Restart += RestartWhileRiding;
    }

    protected override void OnFrame()
    {
        if (InputManager.Instance?.WasKeyPressedThisFrame(Key.Backspace) == true) RespawnWhileRiding();
    }

    private void Leave()
    {
        if (IsRiding()) GoToMenu(goToLevels: true);
    }

    private void RespawnWhileRiding()
    {
        if (IsRiding()) OnQuickCheckpointInput();
    }

    private void RestartWhileRiding()
    {
        if (IsRiding()) OnQuickRestartInput();
    }

    private bool IsRiding() => _currentPage is InGameUI_On && LevelController.Instance?.PlayerBike is not null;
}
