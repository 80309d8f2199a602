/*
 * Draws one rider's plate from the measures of a PvpNameLook, which are counted from his own edge
 * of the screen; From turns them round for the opponent, so one set of numbers serves both sides.
 * The constructor builds the parts once, and SetProfile, SetTime and ShowAs then only change them.
 * With a time tab, the time has its own ground and slides out from behind the plate; without one,
 * it stands on the rider's ground and shares the name's colour.
 */
using System.Numerics;
using Korvalo.Common.Players;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Versus;

/// <summary>One rider of a race, at his side of the screen: face, name, flag and time. The opponent's side mirrors the player's.</summary>
internal sealed class PvpNameHolder : UIElement
{
    private const float FlagGap = 22f;
    private const float SlideSeconds = 0.22f;

    private static readonly Vector2 FlagSize = new(60f, 40f);

    private readonly PvpNameLook _look;
    private readonly bool _isOpponent;
    private readonly Shape _ground;
    private readonly RiderFace _face;
    private readonly Label _name;
    private readonly Image _flagImage = new("flag") { KeepsAspect = true };
    private readonly Label _time;
    private readonly UIElement _timeTab = new("time") { Place = Place.Fill(), IsActiveItself = false };
    /// <summary>
    /// The running slide, kept so that a new one can cancel it before both move the tab.
    /// </summary>
    private int? _slideId;

    public PvpNameHolder(PvpNameLook look, bool isOpponent)
        : base(isOpponent ? "opponent" : "player")
    {
        (_look, _isOpponent) = (look, isOpponent);
        IsTouchable = false;
        _face = new RiderFace { IsMirrored = isOpponent };
        _name = new Label("", look.Name with { Alignment = isOpponent ? TextAlignment.Right : TextAlignment.Left });
        // On a tab the time is centred; otherwise it follows the name, to the right for the
        // opponent.
        _time = new Label("", look.Time with { Alignment = look.HasTimeTab ? TextAlignment.Centre : _name.Style.Alignment });
        // Begins Reach beyond the screen's edge and is wider by as much, so its inner end still
        // lies at Size.X.
        _ground = new Shape(Surfaces.Plain(Palette.Ink7, 0f)) { Place = From(-LayoutBox.Reach, 0f, look.Size.X + LayoutBox.Reach, look.Size.Y) };
        _face.Place = From(look.FaceLeft, look.FaceTop, look.FaceSize, look.FaceSize);
        AddTime();

        // A tab comes from behind the name.
        Children.Add(look.HasTimeTab ? [_timeTab, _ground, _face, _name, _flagImage] : [_ground, _timeTab, _face, _name, _flagImage]);
        ShowAs(isLight: !isOpponent);
    }

    public string Time => _time.Text;

    /// <summary>Names of others are read by children, too.</summary>
    public bool UsesProfanityFilter { get; init; }

    /// <summary>Light for whoever is to stand out.</summary>
    public void ShowAs(bool isLight)
    {
        ShapeStyle style = isLight ? Surfaces.Plate : new ShapeStyle { Top = Palette.Ink6, Bottom = Palette.Ink8, Lean = Surfaces.Lean, Shadow = Surfaces.Plate.Shadow, ShadowOffset = Surfaces.Plate.ShadowOffset };
        // Only plates with a tab are rounded; the halves of a band meet the edges squarely.
        _ground.Style = style with { Corners = new Vector4(_look.HasTimeTab ? 30f : 0f) };
        _name.Colour = isLight ? Palette.Ink8 : Colour.White;
        // On a shared ground the time must change with the name to stay readable. A tab stays
        // dark, and its time's colour is left to MarkTime.
        if (!_look.HasTimeTab) _time.Colour = _name.Colour;
    }

    /// <summary>His ground reaches from side to side, or ends where it is told to.</summary>
    public void FillsRow(bool isWhole) => _ground.Place = Place.Fill(_isOpponent && !isWhole ? 0f : -LayoutBox.Reach, 0f, _isOpponent || isWhole ? -LayoutBox.Reach : 0f);

    /// <summary>Names the rider; nobody leaves the plate empty.</summary>
    public void SetProfile(PlayerProfileSimple? profile)
    {
        string name = profile?.Name ?? "";
        _name.Text = UsesProfanityFilter ? ProfanityFilter.GetProfanityFilteredName(name) : name;
        _flagImage.Texture = profile is null ? null : GameData.Instance?.GetFlagSprite(profile.Flag);
        // Without a profile, face and flag are hidden and the name is empty, but the ground stays.
        _face.IsActiveItself = _flagImage.IsActiveItself = profile is not null;
        if (profile is not null) _face.Show(profile.Items, profile.IsMale);

        // Measured after the text is set, since the flag follows the name's end. Longer names are
        // held to MostTextWidth, which keeps the flag on the plate.
        float width = MathF.Min(_name.NaturalSize.X + 1f, _look.MostTextWidth);
        _name.Place = From(_look.TextLeft, _look.NameTop, width, _look.NameHeight);
        // On a Plate, a name 199 wide gets 200, so the flag stands at 206 + 200 + 22 = 428 from
        // the edge and 36 + (78 - 40) / 2 = 55 from the top.
        _flagImage.Place = From(_look.TextLeft + width + FlagGap, _look.NameTop + (_look.NameHeight - FlagSize.Y) * 0.5f, FlagSize.X, FlagSize.Y);
    }

    /// <param name="isShown">Whether there is a frame for it.</param>
    public void SetTime(ReadOnlySpan<char> time, bool isShown)
    {
        _time.Write(time);
        // The text may change often, but only a change from hidden to shown starts the slide;
        // otherwise a running clock would start it again with each update.
        if (_timeTab.IsActiveItself == isShown) return;
        _timeTab.IsActiveItself = isShown;
        if (isShown && _look.HasTimeTab) SlideOut();
    }

    /// <param name="seconds">Cut to the thousandth.</param>
    public void SetTime(float seconds)
    {
        // The formatter writes into this buffer on the stack and returns the length used, so no
        // string is made here for the time.
        Span<char> text = stackalloc char[16];
        SetTime(text[..TimerFormatter_DynamicMmSsAndThreeDecimal.Write(text, seconds)], isShown: true);
    }

    /// <param name="isBetter">It stands out before the other.</param>
    public void MarkTime(bool isBetter) => _time.Colour = isBetter ? Colour.White : Palette.Mist;

    private void SlideOut()
    {
        // Starts one TimeHeight higher, behind the plate, and comes down to its place. Real time
        // keeps it moving even if the game's time is slowed.
        World?.Tweens.Cancel(_slideId);
        _slideId = World?.Tweens.Run(_look.TimeHeight, 0f, SlideSeconds, up => _timeTab.Rect.AnchoredPosition = new Vector2(0f, up)).With(Easing.EaseOutCubic).InRealTime().Id;
    }

    private void AddTime()
    {
        _time.Place = From(_look.TimeLeft, _look.TimeTop, _look.TimeWidth, _look.TimeHeight);
        if (_look.HasTimeTab)
        {
            // Its upper corners lie behind the plate.
            ShapeStyle tab = Surfaces.Plain(Palette.Ink9, 22f) with { Lean = Surfaces.Lean };
            // On a Plate, the tab starts at 176 - 40 = 136, above the plate's lower end at 150, so
            // no gap shows between them; its own lower end stays at 272.
            _timeTab.Children.Add(new Shape(tab) { Place = From(_look.TimeLeft, _look.TimeTop - 40f, _look.TimeWidth, _look.TimeHeight + 40f) });
        }

        _timeTab.Children.Add(_time);
    }

    /// <summary>
    /// For the opponent, the same distance is measured from the right, which is all the mirroring
    /// the places need.
    /// </summary>
    private Place From(float edge, float top, float width, float height) =>
        _isOpponent ? Place.TopRight(edge, top, width, height) : Place.TopLeft(edge, top, width, height);
}
