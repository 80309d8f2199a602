using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

public partial class InputManager
{
    private ActionGroup? _driving;
    private ActionGroup? _menus;

    public event Action? Jump;

    /// <summary>The jump control is let go.</summary>
    public event Action? JumpCanceled;

    /// <summary>Works in levels and menus alike.</summary>
    public event Action? Pause;

    public event Action? CheckPoint;

    public event Action? Restart;

    public event Action? PageLeft;

    public event Action? PageRight;

    public event Action? Accept;

    public event Action? Decline;

    public event Action? SecondaryAction;

    public event Action? BonusAction;

    public event Action? PageLeftSecondary;

    public event Action? PageRightSecondary;

    /// <summary>Back to the checkpoint, from a page that lies over the level.</summary>
    public event Action? UI_Checkpoint;

    /// <summary>Start again, from a page that lies over the level.</summary>
    public event Action? UI_Restart;

    /// <summary>Lets controls drive the bike or turn the pages of menus. Before the first call they do both.</summary>
    public void SwitchInputMap(InputMapType type)
    {
        if (_isInputMapSet && type == _currentInputMap) return;
        _currentInputMap = type;
        _isInputMapSet = true;
        if (IsReady) SwitchGroups();
    }

    /// <summary>For buttons of the interface that a key presses as well. Types that no such button has are passed over.</summary>
    public void SubscribeToActionFromInputType(InputType type, Action handler)
    {
        switch (type)
        {
            case InputType.accept: Accept += handler; break;
            case InputType.decline: Decline += handler; break;
            case InputType.pageLeft: PageLeft += handler; break;
            case InputType.pageRight: PageRight += handler; break;
            case InputType.secondaryAction: SecondaryAction += handler; break;
            case InputType.bonusAction: BonusAction += handler; break;
            case InputType.pageLeftSecondary: PageLeftSecondary += handler; break;
            case InputType.pageRightSecondary: PageRightSecondary += handler; break;
            case InputType.pause: Pause += handler; break;
        }
    }

    public void DeSubscribeToActionFromInputType(InputType type, Action handler)
    {
        switch (type)
        {
            case InputType.accept: Accept -= handler; break;
            case InputType.decline: Decline -= handler; break;
            case InputType.pageLeft: PageLeft -= handler; break;
            case InputType.pageRight: PageRight -= handler; break;
            case InputType.secondaryAction: SecondaryAction -= handler; break;
            case InputType.bonusAction: BonusAction -= handler; break;
            case InputType.pageLeftSecondary: PageLeftSecondary -= handler; break;
            case InputType.pageRightSecondary: PageRightSecondary -= handler; break;
            case InputType.pause: Pause -= handler; break;
        }
    }

    /// <summary>
    /// Gas as a button, for pages that lie over a level. What is held when it is enabled has to be let go first. Buttons that press what has the
    /// focus are left out. Whoever asks for it disposes of it.
    /// </summary>
    public InputAction? CreateGasButton()
    {
        if (_ia is null) return null;
        IEnumerable<string> pressing = _ia.UI.Accept.Bindings.Select(static binding => binding.Path);
        IEnumerable<string> gas = _ia.Core.Movement.Bindings.Where(static binding => binding is { IsPartOfComposite: true, Name: "positive" }).Select(static binding => binding.Path);
        return new InputAction(World.Input, "Gas", InputActionKind.Button, [.. gas.Except(pressing)]);
    }

    /// <summary>The keyboard's way back to the checkpoint, in a ride and on the pages over it.</summary>
    private void HeedBackspace()
    {
        if (!WasKeyPressedThisFrame(Key.Backspace)) return;
        if (_currentInputMap == InputMapType.Core) RaiseDriving(CheckPoint);
        else Raise(UI_Checkpoint);
    }

    private void ListenTo(InputActions.CoreActions core)
    {
        core.Pause.Performed += _ => RaiseDriving(Pause);
        core.Jump.Performed += _ => RaiseDriving(Jump);
        core.Jump.Cancelled += _ =>
        {
            if (_driving!.IsEnabled) RaiseDriving(JumpCanceled);
        };
        core.Checkpoint.Performed += _ => RaiseDriving(CheckPoint);
        core.Restart.Performed += _ => RaiseDriving(Restart);
        _driving = new ActionGroup(core.Movement, core.Rotate, core.Jump, core.Checkpoint, core.Restart);
    }

    private void ListenTo(InputActions.UIActions ui)
    {
        ui.Accept.Performed += _ => RaiseUnlessTyped(Accept);
        ui.Decline.Performed += _ => Raise(Decline);
        ui.PageLeft.Performed += _ => RaiseUnlessTyped(PageLeft);
        ui.PageRight.Performed += _ => RaiseUnlessTyped(PageRight);
        ui.SecondaryAction.Performed += _ => RaiseUnlessTyped(SecondaryAction);
        ui.BonusAction.Performed += _ => RaiseUnlessTyped(BonusAction);
        ui.PageLeftSecondary.Performed += _ => RaiseUnlessTyped(PageLeftSecondary);
        ui.PageRightSecondary.Performed += _ => RaiseUnlessTyped(PageRightSecondary);
        ui.Checkpoint.Performed += _ => Raise(UI_Checkpoint);
        ui.Restart.Performed += _ => Raise(UI_Restart);
        _menus = new ActionGroup(
            ui.Accept, ui.Decline, ui.PageLeft, ui.PageRight, ui.SecondaryAction, ui.BonusAction, ui.PageLeftSecondary,
            ui.PageRightSecondary, ui.Checkpoint, ui.Restart);
    }

    /// <summary>
    /// The new one is on before the old one goes, so that a key which both know is not heard twice in one press. The keys that drive don't
    /// lead from button to button meanwhile.
    /// </summary>
    private void SwitchGroups()
    {
        World.UI.HasKeyNavigation = _currentInputMap == InputMapType.UI;
        if (_currentInputMap == InputMapType.UI)
        {
            _menus!.Enable();
            _driving!.Disable();
            LetGo();
        }
        else
        {
            _driving!.Enable();
            _menus!.Disable();
        }
    }

    private void Raise(Action? listeners)
    {
        if (!IsAway) Callbacks.Raise(listeners, this);
    }

    /// <summary>Letters and the key that ends a text are no commands. Escape, which writes nothing, always leads back.</summary>
    private void RaiseUnlessTyped(Action? listeners)
    {
        if (!_isTyped) Raise(listeners);
    }

    /// <summary>While a gamepad moves the cursor in a level, its buttons belong to the cursor.</summary>
    private void RaiseDriving(Action? listeners)
    {
        if (_currentInputMap != InputMapType.Core || !IsCursorDrivingUI) Raise(listeners);
    }
}
