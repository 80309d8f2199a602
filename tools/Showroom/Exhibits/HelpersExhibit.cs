/*
 * Lays out the small widgets of the screens on one canvas and registers steps that change their
 * state. Widgets which a step touches later are fields, created with the exhibit; Open connects
 * them with their helpers, and the Make methods build the groups around them. Some steps set a
 * widget directly, others queue events on a gamepad that Open adds, so that they take the same way
 * as real input.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Fitting;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Corner = Korvalo.Game.Screens.Framework.Widgets.GenericCornerButton.Orientation;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The small things that screens are made of, beside buttons and lists; the steps lead them through their states.</summary>
public sealed class HelpersExhibit : Exhibit
{
    private readonly Gamepad _pad = new();
    private readonly GenericSlider _slider = new("Music") { Slider = { IsWhole = true } };
    private readonly ToggleButtonUI _toggle = new(ToggleButtonType.Ghost);
    private readonly HighlightPointer _pointer = new();
    /// <summary>
    /// Eight cards of 220 with gaps of 20 are 1900 wide and the four pages below 2140, both far
    /// more than the 800 of their views, so there is something to scroll.
    /// </summary>
    private readonly ScrollView _strip = MakeStrip(8, 220f);
    private readonly ScrollView _pages = MakeStrip(4, 520f);
    private readonly ScrollRectFocus _focus = new();
    private readonly ScrollSnap _snap = new();
    private readonly Label _words = new("Short", TextStyles.Body);

    public override string Description => "Sliders, switches, corner buttons, the pointing hand, glints, pages, texts that fit, and the cursor of a gamepad.";

    public override void Open(Host host)
    {
        host.World.Input.Add(_pad);
        Scene scene = host.World.Scenes.Create("helpers");
        var input = new InputManager();
        // The input manager is kept in a local as well, because the "cursor" step switches its
        // map; the picture of the cursor comes with the game data beside it.
        scene.Add(new SceneObject("game") { Components = { new GameData { virtualCursor = host.World.Assets.Load<Texture>("textures/cursor.png") }, input } });
        _slider.SetSlider(new("Music", 0f, 100f, 60f));
        _strip.Components.Add(_focus);
        _pages.Components.Add(_snap);
        // Targets are added in the order of the pages, so that a turn by one leads to the
        // neighbour. The children are held as scene objects, hence the cast to reach their
        // rectangles.
        foreach (SceneObject page in _pages.Content.Children) _snap.AddSnapTarget(((UIElement)page).Rect);
        scene.Add(new Canvas("helpers")
        {
            Children =
            {
                new Shape(Surfaces.Slab with { Lean = 0f }) { Place = Place.Fill() },
                new LayoutBox
                {
                    Children =
                    {
                        MakeCorner("Top left", Corner.TopLeft, Place.TopLeft(0f, 0f)),
                        MakeCorner("Top right", Corner.TopRight, Place.TopRight(0f, 0f)),
                        MakeCorner("Back", Corner.BottomLeft, Place.BottomLeft(0f, 0f)),
                        MakeCorner("Continue", Corner.BottomRight, Place.BottomRight(0f, 0f), isMain: true),
                        MakeControls(),
                        MakeTexts(),
                        _strip,
                        _pages,
                    },
                },
            },
        });
        // MakeStrip leaves the place open, so both views get theirs here; a height of 130 fits the
        // cards exactly.
        _strip.Place = Place.BottomLeft(100f, 380f, 800f, 130f);
        _pages.Place = Place.BottomLeft(100f, 200f, 800f, 130f);

        Step("set", () => (_slider.Slider.Value, _toggle.IsOn) = (85f, false));
        // Index 5 is the card labelled 6, as the labels count from 1. It begins at 5 × (220 + 20)
        // = 1200, outside the 800 that are visible at first, so the view has to move.
        Step("scroll", () => _focus.MoveToTargetRectTransform(((UIElement)_strip.Content.Children[5]).Rect));
        Step("page", _snap.ResetSnap);
        Step("turn", () => _snap.ScrollSnapOne(isLeft: false));
        // Only the words change; the bubble's TextSizer has to find the new size.
        Step("say", () => _words.Text = "The bubble is as wide as its words, and from a certain width on it becomes higher.");
        // The map for screens comes first, so that the button press is read there. No release is
        // queued, so the button stays down.
        Step("cursor", () =>
        {
            input.SwitchInputMap(InputManager.InputMapType.UI);
            host.World.Input.Queue(InputEvent.Changed(_pad.ButtonEast, 1f));
        });
        // The stick is not brought back to the centre, so the push goes on after this step.
        Step("steer", () => host.World.Input.Queue(InputEvent.Changed(_pad.LeftStick, new Vector2(0.1f, 0.25f))));
        Step("tap", _pointer.OnHighlightPointerCliked);
    }

    /// <summary>
    /// `isMain` goes to the button itself and also selects the highlighted look, so the two can't
    /// disagree.
    /// </summary>
    private static GenericCornerButton MakeCorner(string text, Corner corner, Place place, bool isMain = false) =>
        new(corner, isMain) { Place = place, Text = text, Type = isMain ? GenericButtonType.Highlight : GenericButtonType.Default };

    private UIElement MakeControls()
    {
        var button = new GenericButton("Press me") { Children = { _pointer } };
        // The pointer is a child of the button to stand upon it, but must not take up room in the
        // button's own layout.
        _pointer.IgnoresLayout = true;
        var shield = new ShieldButtonUI();
        shield.SetButton(static _ => { }, "Single Use Shield");
        return new UIElement("controls")
        {
            Place = Place.TopLeft(100f, 170f),
            Layout = new ColumnLayout(34f),
            Children = { _slider, new UIElement { Layout = new RowLayout(34f), Children = { _toggle, button, shield } } },
        };
    }

    /// <summary>
    /// Builds the card, a row of three fitted labels and the speech bubble, one below the other in
    /// a box 680 wide.
    /// </summary>
    private UIElement MakeTexts()
    {
        // The 100 by 60 are only a beginning, as the TextSizer sets the size from the words. Its
        // padding of 48 by 32 is twice the margins of 24 and 16 that the label gets below; change
        // both together, or the words no longer sit evenly.
        var bubble = new Shape(Surfaces.Plate with { Lean = 0f })
        {
            Place = Place.TopLeft(0f, 320f, 100f, 60f),
            Components = { new TextSizer { text = _words, padding = new Vector2(48f, 32f), maxSize = new Vector2(520f, 400f) } },
            Children = { _words },
        };
        _words.Place = Place.Fill(24f, 16f, 24f, 16f);
        _words.Colour = Palette.Ink8;
        // Labels of 220 at steps of 230 leave gaps of 10 and end at 460 + 220 = 680, the width of
        // the box. The same three go to the group that fits them and to the children that are
        // shown.
        Label[] fitted = [MakeFitted("Go", 0f), MakeFitted("Checkpoint", 230f), MakeFitted("Try again", 460f)];
        return new UIElement("texts")
        {
            Place = Place.TopRight(60f, 170f, 680f, 500f),
            Components = { new TextBestFitGroup { texts = [.. fitted] } },
            Children = { MakeCard(), fitted, bubble },
        };
    }

    private static Shape MakeCard()
    {
        // The same two shapes are children of the card and heads of its runner: the runner moves
        // their transforms, and the card draws them.
        Shape[] glints = [MakeGlint(), MakeGlint()];
        return new Shape(Surfaces.Rise)
        {
            Place = Place.TopLeft(0f, 0f, 680f, 150f),
            Components = { new UIRectBorderRunner { cornerRadius = 20f, heads = [.. glints.Select(static glint => new UIRectBorderRunner.Head(glint.Transform))] } },
            Children =
            {
                new Label("", TextStyles.Title) { Place = Place.Centre(), Components = { new TextWithIcon { text = "<sprite> Something new", iconName = IconNames.Jackpot } } },
                glints,
            },
        };
    }

    private static Shape MakeGlint() => new(Surfaces.Plain(Palette.Cream, 5f) with { Shadow = Palette.Sun.WithAlpha(0.8f), ShadowBlur = 22f, ShadowGrowth = 6f })
    {
        Place = Place.Centre(18f, 18f),
    };

    /// <summary>
    /// Without wrapping, a long word such as "Checkpoint" can fit only by becoming smaller.
    /// </summary>
    private static Label MakeFitted(string text, float left) =>
        new(text, TextStyles.Body with { Wraps = false, Alignment = TextAlignment.Centre }) { Place = Place.TopLeft(left, 190f, 220f, 80f) };

    /// <summary>
    /// Makes a horizontal row of cards numbered from 1 to `count`; with a count of 0 the row stays
    /// empty.
    /// </summary>
    private static ScrollView MakeStrip(int count, float width)
    {
        var view = new ScrollView(ScrollAxes.Horizontal);
        view.Content.Layout = new RowLayout(20f);
        for (int i = 1; i <= count; i++)
        {
            view.Content.Children.Add(new Shape(Surfaces.Rise)
            {
                BestSize = new Vector2(width, 130f),
                Children = { new Label($"{i}", TextStyles.Head) { Place = Place.Centre() } },
            });
        }

        return view;
    }
}
