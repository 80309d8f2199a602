using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every widget; the steps lead them through their states as a player would.</summary>
public sealed class WidgetsExhibit : Exhibit
{
    private readonly Mouse _mouse = new();
    private readonly Button _main = new("Main") { Look = ButtonLook.Main };
    private readonly Button _normal = new("Normal");
    private readonly Toggle _toggle = new();
    private readonly Slider _slider = new() { Place = Place.Centre(440f, 60f), Most = 100f, IsWhole = true };
    private readonly Label _value = new("60", TextStyles.Body with { Weight = 800, HasEvenFigures = true });
    private readonly ProgressBar _bar = new() { Place = Place.Centre(440f, 26f) };
    private readonly TextField _field = new() { Hint = "Your name", Limit = 12 };
    private readonly ScrollView _list = new() { Place = Place.TopRight(56f, 56f, 420f, 968f) };
    private readonly UIElement _controls = new("controls") { Place = Place.TopLeft(56f, 56f, 1360f, 968f), Layout = new ColumnLayout(34f) };

    public override string Description => "Buttons, switches, sliders, text, bars and lists in all their states.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        host.World.Input.Add(_mouse);
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        _slider.Changed = value => _value.Text = $"{value}";
        _slider.SetSilently(60f);
        _bar.Value = 0.3f;
        FillControls();
        FillList();
        host.World.Scenes.Create("widgets").Add(new Canvas("widgets") { Children = { new Shape(Surfaces.Slab with { Lean = 0f }) { Place = Place.Fill() }, _controls, _list } });
        AddSteps(host.World);
    }

    private void AddSteps(World world)
    {
        Step("hover", () => Point(world, _main));
        Step("press", () => Hold(world, _mouse.LeftButton));
        Step("release", () => LetGo(world, _mouse.LeftButton));
        Step("focus", () => Hold(world, world.Input.Keyboard![Key.RightArrow]));
        Step("switch", () => _toggle.IsOn = true);
        Step("slide", () => _slider.Value = 85f);
        Step("grow", () => _bar.GrowTo(0.8f));
        Step("write", () => Write(world, "Robin"));
        Step("scroll", () => _list.NormalisedPosition = new Vector2(0f, 0.4f));
        Step("off", () => _controls.IsInteractable = false);
        Step("fade", () => _controls.Alpha = 0.5f);
    }

    private void FillControls()
    {
        _controls.Children.Add(Row(_main, _normal, new Button("Free") { Look = ButtonLook.Free }, new Button("Quiet") { Look = ButtonLook.Quiet }, new Button("Danger") { Look = ButtonLook.Danger }));
        _controls.Children.Add(Row(
            new Button("1,200") { Look = ButtonLook.Coins, Size = ButtonSize.Small },
            new Button("80") { Look = ButtonLook.Gems, Size = ButtonSize.Small },
            new Button("40") { Look = ButtonLook.Blueprints, Size = ButtonSize.Small },
            new Button("Off") { IsInteractable = false, Size = ButtonSize.Small },
            new Button("+") { Size = ButtonSize.SmallSquare }));
        _controls.Children.Add(Row(new Label("Vibration"), _toggle, new Label("Music"), _slider, _value));
        _controls.Children.Add(Row(new Label("Progress"), _bar, _field));
        _controls.Children.Add(new Label("Sentences break where their width ends, and everything below makes room for them. This one is long enough to show it twice over.") { Flexible = Vector2.UnitX, Colour = Palette.Mist });
        _controls.Children.Add(Row(new Shape(Surfaces.Plate) { Place = Place.Centre(240f, 92f) }, new Shape(Surfaces.Panel) { Place = Place.Centre(240f, 120f) }, new Shape(Surfaces.Chip) { Place = Place.Centre(180f, 72f) }, new Shape(Surfaces.Tag) { Place = Place.Centre(120f, 44f) }));
    }

    private void FillList()
    {
        _list.Content.Layout = new ColumnLayout(14f) { FillsAcross = true };
        for (int i = 1; i <= 30; i++)
        {
            _list.Content.Children.Add(new Control
            {
                BestSize = new Vector2(0f, 92f),
                FocusCorners = new Vector4(18f),
                Children = { new Shape(Surfaces.Rise) { Place = Place.Fill(), IsTouchTarget = false }, new Label($"Row {i}") { Place = Place.Left(24f) } },
            });
        }
    }

    private static UIElement Row(params UIElement[] children) => new() { Layout = new RowLayout(24f), Children = { children } };

    private void Point(World world, UIElement at) => world.Input.Queue(InputEvent.Changed(_mouse.Position, at.Rect.ScreenArea.Centre));

    private static void Hold(World world, InputControl control) => world.Input.Queue(InputEvent.Changed(control, 1f));

    private static void LetGo(World world, InputControl control) => world.Input.Queue(InputEvent.Changed(control, 0f));

    private void Write(World world, string text)
    {
        _field.BeginEdit();
        world.Input.Queue(InputEvent.Typed(world.Input.Keyboard!, text));
    }
}
