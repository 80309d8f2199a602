using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>A page that says how the ride has ended, and where it can go on. The last of its buttons is one press away.</summary>
public abstract class InGameUI_Result : InGameUI_Base
{
    private Canvas? _canvas;

    public override void Enter()
    {
        (UIElement news, NavigationButtonArgs?[] buttons) = Make();
        _canvas = new Canvas(GetType().Name) { Children = { new LayoutBox { Children = { new PageRoom { Children = { news } } } } } };
        Object.Children.Add(_canvas);
        controller.SetNavigationButtons(buttons, 0f);

        if (InputManager.Instance is not { } input) return;
        input.UI_Restart += controller.OnQuickRestartInput;
        input.UI_Checkpoint += controller.OnQuickCheckpointInput;
    }

    public override void Exit()
    {
        if (_canvas is null) return;
        _canvas.Destroy();
        _canvas.IsActiveItself = false;
        _canvas = null;
        if (InputManager.Instance is not { } input) return;
        input.UI_Restart -= controller.OnQuickRestartInput;
        input.UI_Checkpoint -= controller.OnQuickCheckpointInput;
    }

    /// <summary>What there is to read, and the ways on, one for each corner button.</summary>
    protected abstract (UIElement News, NavigationButtonArgs?[] Buttons) Make();
}
