/*
 * Shows one seat of the bracket and switches it between empty, awaited, taken and lost. The
 * constructor builds the children once and fixes the form by the size, Arrange places them for
 * either side, and Show takes over the state of a seat. Paint then picks the background from what
 * Show has left on the face. The visibility of face and cross doubles as the memory of the last
 * state, so Show must read it before it writes it.
 */
using System.Numerics;
using Korvalo.Common.Players;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Menus.Friends;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>A place of the bracket and who sits there: in the first round a line with face, name and flag, later a face above a name.</summary>
internal sealed class PlayerInfoUI : Graphic
{
    public static readonly Vector2 LineSize = new(372f, 124f);

    private const int LongestName = 12;
    private const float AppearSeconds = 0.16f;
    private const float CrossSeconds = 0.2f;
    private const float LostAlpha = 0.55f;

    private static readonly TextStyle NameStyle = TextStyles.Title with { Size = 38f, Wraps = false, LeastSize = 22f, ReadsMarks = false };
    private static readonly ShapeStyle Nobody = new() { Top = Colour.FromHex("#2E5A66"), Bottom = Colour.FromHex("#1C424E"), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Line = Surfaces.Plain(Colour.FromHex("#0D1438DB"), 22f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle OwnLine = Surfaces.Plate with { Corners = new(22f) };

    private readonly bool _isLine;
    private readonly bool _isPlayer;
    private readonly RiderFace _face = new();
    private readonly Label _name = new("", NameStyle);
    private readonly Image _flag = new("flag") { KeepsAspect = true };
    private readonly IconImage _helmet;
    private readonly WaitingWheel _wheel;
    private readonly Shape _cross = new(Surfaces.Plain(Palette.Mist, 6f)) { IsTouchTarget = false };
    private readonly Action<float> _appear;
    private readonly Action<float> _crossOut;
    /// <summary>
    /// The profile that name, flag and face were last filled from; null while nobody sits here.
    /// </summary>
    private PlayerProfileSimple? ownProfile;

    /// <summary>Somebody sits there.</summary>
    public bool IsTaken => _face.IsActiveItself;

    /// <param name="size">Of the face; 0 for a line.</param>
    /// <param name="isPlayer">The place is on the player's way.</param>
    public PlayerInfoUI(float size, bool isPlayer)
        : base("rider")
    {
        (_isLine, _isPlayer) = (size <= 0f, isPlayer);
        // Helmet and wheel get half of this: 46 in a line, 66 for a face of 132.
        float face = _isLine ? 92f : size;
        _helmet = new IconImage("Rider", face * 0.5f) { Colour = Palette.Mist.WithAlpha(0.5f) };
        _wheel = new WaitingWheel(face * 0.5f) { Alpha = 0.5f };
        _appear = way => Rect.LocalScale = new Vector3(way);
        _crossOut = way => _cross.Rect.LocalScale = new Vector3(way, 1f, 1f);
        _cross.Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, 8f));
        Children.Add([_face, _helmet, _wheel, _name, _flag, _cross]);
        Arrange(isMirrored: false);
    }

    /// <summary>Lets it look to the left, for the right half of the bracket.</summary>
    public void Arrange(bool isMirrored)
    {
        _face.IsMirrored = isMirrored;
        if (!_isLine)
        {
            _face.Place = Place.Fill();
            _helmet.Place = _wheel.Place = Place.Centre();
            _name.Place = Place.Bottom(-52f, 240f, 44f);
            _name.Style = NameStyle with { Size = 34f, Alignment = TextAlignment.Centre };
            // Measured from the present width, so a face needs its place before it is arranged. At
            // 132 the cross is 156 long and sticks out on both sides.
            _cross.Place = Place.Centre(Rect.Size.X + 24f, 11f);
            return;
        }

        _face.Place = isMirrored ? Place.Right(20f, 92f, 92f) : Place.Left(22f, 92f, 92f);
        // Centres the helmet on the face: the face begins at 22 and is 92 wide, the helmet is 46,
        // and 22 + (92 - 46) / 2 = 45. Mirrored it is 20 + 23 = 43. Whoever moves the face has to
        // move this too.
        _helmet.Place = isMirrored ? Place.Right(43f) : Place.Left(45f);
        _wheel.Place = _helmet.Place;
        // Starts 22 after the face (22 + 92 + 22 = 136) and ends at 300, which leaves 10 before
        // the flag in a line of 372.
        _name.Place = isMirrored ? Place.Right(134f, 164f, 46f) : Place.Left(136f, 164f, 46f);
        _name.Style = NameStyle with { Alignment = isMirrored ? TextAlignment.Right : TextAlignment.Left };
        _flag.Place = isMirrored ? Place.Left(22f, 42f, 28f) : Place.Right(20f, 42f, 28f);
        _cross.Place = Place.Centre(LineSize.X - 16f, 11f);
    }

    /// <param name="seat">None before anybody is known.</param>
    public void Show(TournamentSeat? seat)
    {
        bool isThere = seat is { HasJoined: true }, isLost = seat is { IsLost: true };
        // Both compare the seat with what is still on view, so they have to come before the
        // assignments below. Showing an unchanged seat again gives false twice and starts no
        // animation.
        bool isNew = isThere && !_face.IsActiveItself, isNewlyLost = isLost && !_cross.IsActiveItself;
        SetPlayerProfile(isThere ? seat!.Rider : null);
        _face.IsActiveItself = _name.IsActiveItself = isThere;
        _flag.IsActiveItself = isThere && _isLine;
        _wheel.IsActiveItself = seat is { IsAwaited: true };
        // The helmet stands in when there is neither a rider nor a wheel, which includes a seat of
        // null.
        _helmet.IsActiveItself = !isThere && !_wheel.IsActiveItself;
        _face.IsGrey = _cross.IsActiveItself = isLost;
        Alpha = isLost ? LostAlpha : 1f;
        // Dark letters go with the plate that Paint draws for the player's own line. Once he is
        // lost, Paint falls back to the dark line, so the name turns white with it.
        _name.Colour = _isLine && _isPlayer && !isLost ? Palette.Ink8 : Colour.White;
        // The state is complete by now and just the animations are left out. They aren't made up
        // for later, since face and cross already count as shown.
        if (!IsActive) return;
        if (isNew) World!.Tweens.Run(0.6f, 1f, AppearSeconds, _appear).With(Easing.EaseOutBack).InRealTime();
        if (isNewlyLost) World!.Tweens.Run(0f, 1f, CrossSeconds, _crossOut).With(Easing.EaseOutCubic).InRealTime();
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        // Grey stands for lost here, as Show sets both together.
        bool isLit = _isPlayer && _face is { IsActiveItself: true, IsGrey: false };
        if (_isLine)
        {
            painter.Shape(area, isLit ? OwnLine : Line);
        }
        else if (!_face.IsActiveItself)
        {
            // The corners grow with the face: 26.4 at a width of 132, 34.4 at 172.
            painter.Shape(area, Nobody with { Corners = new(area.Width * 0.2f) });
        }
        else if (isLit)
        {
            // The larger shape goes first and the smaller one covers its middle, so that a cream
            // rim of 13 - 6 = 7 remains. Other riders' faces get no background here.
            painter.Shape(area.Grow(13f), Surfaces.Plain(Palette.Cream, 31f) with { Lean = Surfaces.Lean });
            painter.Shape(area.Grow(6f), Surfaces.Plain(Palette.Ink9, 24f) with { Lean = Surfaces.Lean });
        }
    }

    private void SetPlayerProfile(PlayerProfileSimple? profile)
    {
        // Assigns within the test: an unchanged profile ends here, and a null is remembered but
        // leaves the old name and face in place, which Show hides. The same rider coming back
        // after a null is therefore filled in anew.
        if (ownProfile == profile || (ownProfile = profile) is null) return;
        string name = profile!.Name ?? "";
        // Up to 12 characters stay as they are. A name of 13 keeps its first 11 and gets the
        // ellipsis, 12 in all, or fewer if the cut leaves spaces at the end.
        _name.Text = name.Length <= LongestName ? name : name[..(LongestName - 1)].TrimEnd(' ') + "…";
        _flag.Texture = GameData.Instance?.GetFlagSprite(profile.Flag);
        _face.Show(profile.Items, profile.IsMale);
    }
}
