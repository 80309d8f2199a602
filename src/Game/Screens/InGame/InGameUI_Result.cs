using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>A page that says how the ride has ended, and where it can go on. The last of its buttons is one press away.</summary>
public abstract class InGameUI_Result : InGameUI_Base
{
    private Canvas? _canvas;

    public override void Enter()
    {
        Exit();
        (UIElement news, Button[] buttons) = Make();
        Button main = buttons[^1];
        main.Size = ButtonSize.RightRailMain;
        main.Look = ButtonLook.Main;
        var rail = new UIElement("rail")
        {
            Place = Place.BottomRight(0f, 0f),
            Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
            Children = { buttons },
        };
        _canvas = new Canvas(GetType().Name) { Children = { new LayoutBox { Children = { news, rail } } } };
        Object.Children.Add(_canvas);
        World.UI.Select(main);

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
        World.UI.Select(null);
        if (InputManager.Instance is not { } input) return;
        input.UI_Restart -= controller.OnQuickRestartInput;
        input.UI_Checkpoint -= controller.OnQuickCheckpointInput;
    }

    /// <summary>What there is to read, and the ways on.</summary>
    protected abstract (UIElement News, Button[] Buttons) Make();

    protected static Button MakeButton(string text, Action clicked) => new(text, clicked) { Size = ButtonSize.RightRail };
}
