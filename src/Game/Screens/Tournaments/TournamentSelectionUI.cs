/*
 * Lets the player pick one of two tournaments and keeps both choices up to date. While enabled it
 * listens to TournamentManager, and both events end in RefreshTournaments, which has each choice
 * redraw itself. A press on a refresh button comes back through the callback given in the
 * constructor, and is either passed on to the manager or merely answered after a short wait.
 * Arrange places everything from the size of the screen, including the Ground and Rider of each
 * choice, which are children of this element.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>The day's tournaments, each on its half of the screen.</summary>
internal sealed class TournamentSelectionUI : UIElement
{
    /// <summary>Seconds before what players share is asked again.</summary>
    private const float AskingPause = 10f;

    /// <summary>Seconds that an answer takes that needs no asking.</summary>
    private const float AnswerSeconds = 2f;

    private const float Stripe = 30f;

    private static readonly ShapeStyle Night = new() { Top = Palette.Ink9.WithAlpha(0f), Bottom = Palette.Ink9 };

    /// <summary>
    /// The index is the tournament's id and also decides the half: 0 is left or upper, 1 is right
    /// or lower.
    /// </summary>
    private readonly TournamentSingleChoiseUI[] Tournaments;
    private readonly Shape[] _stripes = [MakeStripe(Palette.Sun), MakeStripe(Palette.Amber), MakeStripe(Palette.Flame)];
    private readonly Shape _edge = new(Surfaces.Plain(Palette.Ink9, 0f)) { IsTouchTarget = false };
    private readonly Shape _night = new(Night) { IsTouchTarget = false };
    private readonly Shape _shade = new(Night with { Top = Palette.Ink9.WithAlpha(0.6f), Bottom = Palette.Ink9.WithAlpha(0f) }) { IsTouchTarget = false, Place = Place.AlongTop(300f, 0f, -LayoutBox.Reach, -LayoutBox.Reach) };
    private readonly PageHeading _heading = new("Choose Tournament");
    private LevelPictures? _pictures;
    /// <summary>
    /// Starts at minus infinity so that the first press always asks. It outlives closing the
    /// screen, so reopening doesn't shorten the pause.
    /// </summary>
    private double _lastTimeAsked = double.NegativeInfinity;
    private int? _answer;

    public TournamentSelectionUI()
        : base("tournaments")
    {
        Place = Place.Fill();
        Tournaments = [new TournamentSingleChoiseUI(0, OnRefreshButtonPressed), new TournamentSingleChoiseUI(1, OnRefreshButtonPressed)];
        // Grounds and riders come first so that night, shade and stripes lie over them, while
        // names and buttons stay in front.
        Children.Add([.. Tournaments.Select(static choice => choice.Ground), .. Tournaments.Select(static choice => choice.Rider), _night, _shade, _edge, .. _stripes, .. Tournaments, _heading]);
        SizeChanged += Arrange;
    }

    /// <summary>Cups are called after the land in which they begin.</summary>
    public static string GetCupName(int tournament)
    {
        // A space goes before each capital but the first letter: "RedDesert" gives "Red Desert
        // Cup", and "USA" would give "U S A Cup". Without a manager only " Cup" is left.
        string land = TournamentManager.Instance?.GetTournamentName(tournament) ?? "";
        return string.Concat(land.Select(static (letter, i) => i > 0 && char.IsUpper(letter) ? $" {letter}" : $"{letter}")) + " Cup";
    }

    /// <summary>Rides a level of a tournament alone.</summary>
    public static void Practise(int level)
    {
        PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false);
        MainMenuUI.StartLevel(level, static () =>
        {
            MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.TournamentSelection;
            LevelController.Instance?.SetIsTournamentPractise();
        });
    }

    protected override void OnEnabled()
    {
        // Made when first enabled, as it needs the World, then kept. OnDisabled frees the
        // pictures, so ShowLand has to run at each opening.
        _pictures ??= new LevelPictures(World!);
        TournamentManager.Instance?.Refreshed += OnRefreshed;
        TournamentManager.Instance?.DailyRewardClaimed += RefreshTournaments;
        foreach (TournamentSingleChoiseUI choice in Tournaments) choice.ShowLand(_pictures);
        RefreshTournaments();
        Arrange();
        // Comes after the refresh, which activates the join buttons. The first open tournament
        // gets the selection; if none is open, nothing is selected here.
        if (Array.Find(Tournaments, static choice => choice.CanJoin) is { } open) PopupController.SelectOnScreen(open.JoinButton);
    }

    protected override void OnDisabled()
    {
        TournamentManager.Instance?.Refreshed -= OnRefreshed;
        TournamentManager.Instance?.DailyRewardClaimed -= RefreshTournaments;
        // A pending answer would otherwise refresh a screen that is no longer enabled.
        World?.Tweens.Cancel(_answer);
        _pictures?.FreeAll();
    }

    private static Shape MakeStripe(Colour colour) => new(Surfaces.Plain(colour, 0f)) { IsTouchTarget = false };

    private void RefreshTournaments()
    {
        bool isAnyOpen = TournamentManager.Instance?.IsAnyTournamentAvailable() == true;
        _heading.Note = isAnyOpen ? "" : $"{Helpers.GetIconString(IconNames.Info)} Tournaments need a connection";
        foreach (TournamentSingleChoiseUI choice in Tournaments) choice.Refresh();
    }

    /// <summary>
    /// Ends the waiting either way: called by the manager's event, or by the tween that stands in
    /// for an answer.
    /// </summary>
    private void OnRefreshed() => RefreshTournaments();

    private void OnRefreshButtonPressed()
    {
        foreach (TournamentSingleChoiseUI choice in Tournaments) choice.ActivateRefreshing();
        double now = World!.Clock.UnscaledTime;
        // After asking at second 100, a press at 105 or at exactly 110 gets the two-second answer,
        // and one at 111 asks again. Unscaled time keeps this independent of game speed.
        if (now > _lastTimeAsked + AskingPause && TournamentManager.Instance is { } tournaments)
        {
            _lastTimeAsked = now;
            tournaments.RefreshTournament();
            return;
        }

        // Pressing again restarts the wait, so these presses leave one answer pending.
        World.Tweens.Cancel(_answer);
        _answer = World.Tweens.Call(AnswerSeconds, OnRefreshed).InRealTime().Id;
    }

    /// <summary>Side by side with a leaning edge between them; on a phone held upright one above the other.</summary>
    private void Arrange()
    {
        (float width, float height) = (Rect.Size.X, Rect.Size.Y);
        bool isUpright = height > width;
        // A leaning edge is off its middle by this much at top and bottom: half the height times
        // the tangent of the lean.
        float lean = isUpright ? 0f : Surfaces.Lean, overhang = isUpright ? 0f : height * 0.5f * MathF.Tan(float.DegreesToRadians(Surfaces.Lean));
        float middle = isUpright ? height * 0.5f : width * 0.5f + 12f;
        _edge.Style = _edge.Style with { Lean = lean };
        _edge.Place = isUpright ? Place.AlongTop(3f * Stripe + 40f, middle - 65f, -LayoutBox.Reach, -LayoutBox.Reach) : Place.AlongLeft(3f * Stripe + 40f, middle - 65f);
        // Each stripe is 30 wide with a gap of 10. On 1920 by 1080 the middle is 972, so they
        // start at 912, 952 and 992, within the dark edge from 907 to 1037.
        for (int i = 0; i < _stripes.Length; i++)
        {
            float from = middle - 60f + i * (Stripe + 10f);
            _stripes[i].Style = _stripes[i].Style with { Lean = lean };
            _stripes[i].Place = isUpright ? Place.AlongTop(Stripe, from, -LayoutBox.Reach, -LayoutBox.Reach) : Place.AlongLeft(Stripe, from);
        }

        _night.Place = Place.AlongBottom(isUpright ? 260f : height * 0.56f, 0f, -LayoutBox.Reach, -LayoutBox.Reach);
        for (int i = 0; i < Tournaments.Length; i++)
        {
            Tournaments[i].Ground.Lean = lean;
            if (isUpright)
            {
                Tournaments[i].Ground.Place = Place.AlongTop(height * 0.5f, i * middle, -LayoutBox.Reach, -LayoutBox.Reach);
                Tournaments[i].Rider.Place = Place.TopLeft(width * 0.36f, i * middle + 170f, width * 0.62f, middle - 330f);
                Tournaments[i].Place = Place.TopLeft(60f, (i + 1) * middle - (i == 0 ? 380f : 480f));
            }
            else
            {
                // The outer sides go past the screen by the overhang too, or their lean would
                // uncover a corner. The inner sides of both grounds meet at middle.
                float reach = LayoutBox.Reach + overhang;
                Tournaments[i].Ground.Place = i == 0 ? Place.AlongLeft(middle + reach, -reach) : Place.AlongLeft(width - middle + reach, middle);
                Tournaments[i].Rider.Place = i == 0 ? Place.TopLeft(30f, 150f, middle - 130f, height - 400f) : Place.TopRight(20f, 150f, width - middle - 90f, height - 400f);
                Tournaments[i].Place = Place.BottomLeft(i == 0 ? 64f : middle + 48f, 188f);
            }
        }
    }
}
