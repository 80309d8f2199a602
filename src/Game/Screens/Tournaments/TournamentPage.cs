/*
 * Shows the tournament's bracket and keeps it up to date while the page is enabled. OnEnabled
 * fills in cup and ground, listens to Changed and reports to TournamentScreenUI that the player is
 * looking, which may bring the next round; OnDisabled takes back the last two. Refresh copies the
 * bracket's state to the seats, while Arrange places them without touching that state. Both rely
 * on _seats having the same shape as the bracket: rounds of 8, 4 and 2 places.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>The bracket of the tournament that the player is in: who races whom, and who is out.</summary>
internal sealed class TournamentPage : UIElement
{
    private const float SemifinalFace = 132f;
    private const float FinalFace = 172f;

    private static readonly ShapeStyle Dusk = new() { Top = Colour.FromHex("#1E145A99"), Bottom = Colour.FromHex("#0A0C28CC") };
    private static readonly TextStyle Shout = TextStyles.Big with { Size = 84f, Lean = Surfaces.Lean, ShadowDrop = 10f, Shadow = Palette.Ink9.WithAlpha(0.6f), Wraps = false };
    private static readonly TextStyle CupName = TextStyles.Head with { Weight = 900, ShadowDrop = 5f, Shadow = Palette.Ink9.WithAlpha(0.6f), Wraps = false, Alignment = TextAlignment.Centre };

    private readonly LevelGround _ground = new();
    private readonly Shape _dusk = new(Dusk) { Place = Place.Fill(-LayoutBox.Reach, 0f, -LayoutBox.Reach), IsTouchTarget = false };
    /// <summary>
    /// A size of 0 makes the first round lines; the later ones are faces.
    /// </summary>
    private readonly PlayerInfoUI[][] _seats = [MakeSeats(8, 0f), MakeSeats(4, SemifinalFace), MakeSeats(2, FinalFace)];
    private readonly BracketLines _lines;
    private readonly UIElement _cup;
    private readonly Label _cupName = new("", CupName);
    private readonly Label _versus = new("VS", Shout);
    private readonly GenericButton continueButton = new("Continue", static () => TournamentScreenUI.Instance?.OnContinuePressed())
    {
        Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f),
    };

    private readonly GenericButton quitButton = new("Quit", static () => TournamentScreenUI.Instance?.OnQuitTournamentPressed())
    {
        Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f), InputType = InputManager.InputType.decline,
    };

    /// <summary>
    /// Made when the page is first enabled, as it needs the World, and kept from then on. Disabling
    /// frees what it holds, not the object.
    /// </summary>
    private LevelPictures? _pictures;

    public TournamentPage()
        : base("tournament")
    {
        Place = Place.Fill();
        _lines = new BracketLines(_seats);
        _cup = new UIElement("cup") { Layout = new ColumnLayout(4f) { Alignment = Spot.Top }, Children = { new IconImage("Trophy", 190f) { Colour = Palette.Sun }, _cupName } };
        Children.Add([_ground, _dusk, _lines, .. _seats.SelectMany(static round => round), _cup, _versus, quitButton, continueButton]);
        SizeChanged += Arrange;
    }

    protected override void OnEnabled()
    {
        if (TournamentScreenUI.Instance is not { } tournament) return;
        _pictures ??= new LevelPictures(World!);
        int index = tournament.CurrentTournamentIndex;
        _cupName.Text = TournamentSelectionUI.GetCupName(index);
        // The ground is that of the first round's level, whichever round is being played.
        _ground.Show(LevelDataManager.Instance?.GetLevelData(TournamentManager.Instance?.GetTournamentLevelId(index, 0) ?? 0), _pictures);
        Arrange();
        // Has to come before OnShown, which can end the tournament or call riders and so raise
        // Changed at once.
        tournament.Changed += Refresh;
        tournament.OnShown();
        // Needed even so: OnShown raises nothing when the riders of this round have been called
        // already.
        Refresh();
        PopupController.SelectOnScreen(continueButton);
    }

    protected override void OnDisabled()
    {
        // Without this, enabling the page again would run Refresh twice for each change.
        TournamentScreenUI.Instance?.Changed -= Refresh;
        TournamentScreenUI.Instance?.OnHidden();
        _pictures?.FreeAll();
    }

    /// <summary>
    /// Place 0 is the player's in each round, as the bracket lets him sit there.
    /// </summary>
    private static PlayerInfoUI[] MakeSeats(int count, float size) => [.. Enumerable.Range(0, count).Select(place => new PlayerInfoUI(size, isPlayer: place == 0))];

    private void Refresh()
    {
        if (TournamentScreenUI.Instance is not { } tournament) return;
        for (int round = 0; round < _seats.Length; round++)
        {
            // Without a bracket the seats are given null and show the helmet.
            for (int place = 0; place < _seats[round].Length; place++) _seats[round][place].Show(tournament.Bracket?.Seats[round][place]);
        }

        // After a won final the index is 3, one past the last round, so it is held at 2.
        int reached = Math.Min(tournament.CurrentRoundIndex, _seats.Length - 1);
        // Reads the seats just filled above, so it must follow them. With round 1 reached but the
        // player's seat there still empty it passes 0, and 1 once he sits there.
        _lines.Show(_seats[reached][0].IsTaken ? reached : Math.Max(0, reached - 1));
        // Both layouts put it between the two upper semifinal faces, the player's and his
        // opponent's, so it fits no other round.
        _versus.IsActiveItself = reached == 1 && tournament.CanContinue;
        continueButton.SetType(tournament.CanContinue ? GenericButtonType.Highlight : GenericButtonType.Disabled);
    }

    /// <summary>Both halves of the tree grow towards the cup. On a phone held upright one stands above the other.</summary>
    private void Arrange()
    {
        (float width, float height) = (Rect.Size.X, Rect.Size.Y);
        // Of the height beyond 1080, 40% goes above the tree: 80 at a height of 1280. Below 1080
        // the value is negative and moves the tree up.
        if (height > width) ArrangeUpright(width, height);
        else ArrangeWide(width, (height - 1080f) * 0.4f);
    }

    private void ArrangeWide(float width, float top)
    {
        // Tops of the four lines in a half: 140 apart within a pair, 230 between the pairs. The
        // index place & 3 lets the right half reuse them, so place 5 takes entry 1, at 330.
        ReadOnlySpan<float> lines = [190f, 330f, 560f, 700f];
        for (int place = 0; place < 8; place++)
        {
            bool isRight = place > 3;
            Put(_seats[0][place], isRight ? width - 60f - PlayerInfoUI.LineSize.X : 60f, top + lines[place & 3], PlayerInfoUI.LineSize.X, PlayerInfoUI.LineSize.Y, isRight);
        }

        for (int place = 0; place < 4; place++)
        {
            bool isRight = place > 1;
            // Sets each face beside the pair it comes from: the upper pair spans 190 to 454, and
            // the face has its middle at 316.
            Put(_seats[1][place], isRight ? width - 521f - SemifinalFace : 521f, top + (place % 2 == 0 ? 250f : 620f), SemifinalFace, SemifinalFace, isRight);
        }

        for (int place = 0; place < 2; place++) Put(_seats[2][place], width * 0.5f + (place == 0 ? -208f : 38f), top + 420f, FinalFace, FinalFace, place == 1);
        _cup.Place = Place.Top(top + 36f);
        _versus.Place = Place.TopLeft(530f, top + 474f);
    }

    private void ArrangeUpright(float width, float height)
    {
        // The upright tree counts as 1950 high and is centred: at a height of 2340 it starts at
        // 195.
        float top = (height - 1950f) * 0.5f;
        ReadOnlySpan<float> lines = [0f, 140f, 330f, 470f];
        for (int half = 0; half < 2; half++)
        {
            float from = top + (half == 0 ? 120f : 1130f);
            // Keeps the bracket's order, so that half 1 with place 2 is seat 6. Both halves run
            // from left to right here, hence nothing is mirrored.
            for (int place = 0; place < 4; place++) Put(_seats[0][4 * half + place], 50f, from + lines[place], PlayerInfoUI.LineSize.X, PlayerInfoUI.LineSize.Y, isMirrored: false);
            for (int place = 0; place < 2; place++) Put(_seats[1][2 * half + place], 540f, from + (place == 0 ? 66f : 396f), SemifinalFace, SemifinalFace, isMirrored: false);
            // A middle of 211 + 86 = 297 lies halfway between those of the two semifinal faces,
            // 132 and 462.
            Put(_seats[2][half], width - 60f - FinalFace, from + 211f, FinalFace, FinalFace, isMirrored: false);
        }

        _cup.Place = Place.Top(top + 800f);
        _versus.Place = Place.TopLeft(552f, top + 120f + 258f);
    }

    private static void Put(PlayerInfoUI seat, float left, float top, float width, float height, bool isMirrored)
    {
        // It grows from its middle.
        seat.Place = Place.TopLeft(left, top, width, height).About(new(0.5f, 0.5f));
        // Comes after the place, because a face takes the length of its cross from its own width.
        seat.Arrange(isMirrored);
    }
}
