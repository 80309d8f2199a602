/*
 * Lays out the widgets on one canvas and leads them through their states, partly by queued input
 * and partly by setting them directly. Open adds the devices first, then fills the controls and
 * the list, and adds the steps last. The widgets that steps change are kept in fields, so that
 * FillControls can place them and AddSteps can reach them. Some steps build on earlier ones: the
 * press lands where hover has left the pointer, and the button stays down until release.
 */
using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every widget; the steps lead them through their states as a player would.</summary>
public sealed class WidgetsExhibit : Exhibit
{
    private readonly Mouse _mouse = new();
    private readonly Button _main = new("Main") { Look = ButtonLook.Main };
    private readonly Toggle _toggle = new();
    private readonly Slider _slider = new() { Place = Place.Centre(440f, 60f), Most = 100f, IsWhole = true };
    private readonly Label _value = new("60", TextStyles.Body with { Weight = 800, HasEvenFigures = true });
    private readonly ProgressBar _bar = new() { Place = Place.Centre(440f, 26f), Value = 0.3f };
    private readonly TextField _field = new() { Hint = "Your name", Limit = 12 };
    private readonly ScrollView _list = new() { Place = Place.TopRight(56f, 56f, 420f, 968f) };
    private readonly UIElement _controls = new("controls") { Place = Place.TopLeft(56f, 56f, 1360f, 968f), Layout = new ColumnLayout(34f) };

    public override string Description => "Buttons, switches, sliders, text, bars, pictures and lists in all their states.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        host.World.Input.Add(_mouse);
        // Adds a keyboard only where the host has none; the focus and write steps rely on there
        // being one.
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());

        _slider.Changed = value => _value.Text = $"{value}";
        // The label is made with the text "60", so it agrees with the slider from the start
        // without a call to Changed.
        _slider.SetSilently(60f);
        FillControls(MakeFrame());
        FillList();
        // First among the canvas's children, so that the controls and the list lie over it.
        var ground = new Shape(Surfaces.Slab with { Lean = 0f }) { Place = Place.Fill() };
        host.World.Scenes.Create("widgets").Add(new Canvas("widgets") { Children = { ground, _controls, _list } });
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

    /// <summary>
    /// Takes the frame as an argument so that one texture serves the five pictures: plain, grey,
    /// two partly filled and one cut into slices.
    /// </summary>
    private void FillControls(Texture frame) => _controls.Children.Add(
    [
        Row(_main, new Button("Normal"), Looking("Free", ButtonLook.Free), Looking("Quiet", ButtonLook.Quiet), Looking("Danger", ButtonLook.Danger)),
        Row(
            Priced("1,200", "Coin", ButtonLook.Coins),
            Priced("80", "Gem", ButtonLook.Gems),
            Priced("40", "Blueprint", ButtonLook.Blueprints),
            new Button("Off") { IsInteractable = false, Size = ButtonSize.Small },
            new Button { Icon = "Plus", Size = ButtonSize.SmallSquare },
            new Button { Icon = "Gear", Size = ButtonSize.Square }),
        Row(new Label("Vibration"), _toggle, new Label("Music"), _slider, _value, new Choice("Low", "High")),
        Row(new Label("Progress"), _bar, _field),
        new Label("Sentences break where their width ends, and everything below makes room for them. This one is long enough to show it.")
        {
            Flexible = Vector2.UnitX,
            Colour = Palette.Mist,
        },
        Row(
            new Image { Texture = frame, KeepsAspect = true, Place = Place.Centre(160f, 120f) },
            new Image { Texture = frame, KeepsAspect = true, Place = Place.Centre(160f, 120f), IsGrey = true },
            new Image { Texture = frame, Place = Place.Centre(120f, 120f), Fill = 0.6f },
            new Image { Texture = frame, Place = Place.Centre(120f, 120f), Fill = 0.7f, FillDirection = FillDirection.Clockwise },
            new Image { Texture = frame, Slices = new Insets(26f), Place = Place.Centre(280f, 120f) }),
        Row(
            Holding(new Shape(Surfaces.Plate) { Place = Place.Centre(240f, 92f) }, "Plate", Palette.Ink8),
            Holding(new Shape(Surfaces.Panel) { Place = Place.Centre(240f, 120f) }, "Panel", Palette.Mist),
            Holding(new Shape(Surfaces.Well) { Place = Place.Centre(180f, 84f) }, "Well", Palette.Mist),
            Holding(new Shape(Surfaces.Tag) { Place = Place.Centre(120f, 52f) }, "Tag", Palette.Cream)),
    ]);

    private void FillList()
    {
        // The rows ask for a width of 0 and get theirs from the list, because the layout fills
        // across.
        _list.Content.Layout = new ColumnLayout(14f) { FillsAcross = true };
        // Thirty rows of 92 with 29 gaps of 14 come to 3166, far more than the list's 968, so the
        // scroll step has somewhere to go.
        for (int i = 1; i <= 30; i++)
        {
            _list.Content.Children.Add(new Control
            {
                BestSize = new Vector2(0f, 92f),
                FocusCorners = new Vector4(20f),
                Children = { new Shape(Surfaces.Rise) { Place = Place.Fill(), IsTouchTarget = false }, new Label($"Row {i}") { Place = Place.Left(24f) } },
            });
        }
    }

    /// <summary>
    /// The initialiser hands the whole array to Children.Add, so widgets stand in the order of the
    /// arguments.
    /// </summary>
    private static UIElement Row(params UIElement[] children) => new() { Layout = new RowLayout(24f), Children = { children } };

    private static Button Looking(string text, ButtonLook look) => new(text) { Look = look };

    private static Button Priced(string price, string icon, ButtonLook look) => new(price) { Icon = icon, Look = look, Size = ButtonSize.Small };

    /// <summary>
    /// Adds the label to the shape it is given and returns that same shape, so a call can sit
    /// inside a list of children.
    /// </summary>
    private static Shape Holding(Shape shape, string text, Engine.Maths.Colour colour)
    {
        shape.Children.Add(new Label(text, TextStyles.Note) { Place = Place.Centre(), Colour = colour });
        return shape;
    }

    /// <summary>A round frame that shows whether borders keep their width.</summary>
    private static Texture MakeFrame()
    {
        const int size = 64;
        // Four bytes for each pixel, row by row: red, green, blue and then opacity.
        var pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            // Measures from the centre, 31.5, and takes off 7, so what is left is positive only
            // outside a middle square. Its length gives round corners: pixel (0, 32) comes to 24.5
            // on the straight side, pixel (0, 0) to about 34.6. Curves end within 25 pixels of
            // each edge, so the slices of 26 in FillControls hold whole corners.
            Vector2 beyond = Vector2.Abs(new Vector2(i % size, i / size) - new Vector2(31.5f)) - new Vector2(7f);
            float distance = Vector2.Max(beyond, Vector2.Zero).Length();
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2]) = (255, Step(distance - 16f, 80f, 201f), 51);
            // Opaque up to 23.5 and clear from 24.5. As green changes at 16, the border between
            // the two is 8 pixels wide.
            pixels[i * 4 + 3] = Step(distance - 24f, 255f, 0f);
        }

        return new Texture("frame", size, size, pixels) { Repeats = false };

        // Goes from one value to the other across a single pixel, which smooths the edge: -0.5
        // still gives before, 0 gives halfway and 0.5 gives after.
        static byte Step(float distance, float before, float after) => (byte)float.Lerp(before, after, Math.Clamp(distance + 0.5f, 0f, 1f));
    }

    /// <summary>
    /// Reads the widget's place when the step runs, not when it is added, so the pointer goes to
    /// where the layout has put it by then.
    /// </summary>
    private void Point(World world, UIElement at) => world.Input.Queue(InputEvent.Changed(_mouse.Position, at.Rect.ScreenArea.Centre));

    /// <summary>
    /// A value of 1 means down. The control stays down until LetGo queues a 0 for it.
    /// </summary>
    private static void Hold(World world, InputControl control) => world.Input.Queue(InputEvent.Changed(control, 1f));

    private static void LetGo(World world, InputControl control) => world.Input.Queue(InputEvent.Changed(control, 0f));

    private void Write(World world, string text)
    {
        // Editing begins before the text is queued, so that the field is ready to take it. "Robin"
        // fits the field's limit of 12.
        _field.BeginEdit();
        world.Input.Queue(InputEvent.Typed(world.Input.Keyboard!, text));
    }
}
