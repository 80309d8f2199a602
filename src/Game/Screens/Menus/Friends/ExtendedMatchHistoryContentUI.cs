/*
 * Shows one race against a friend: level, date, result, both times and the gap between them, with
 * a button to ride it or to watch it. SetData is the way in and rewrites everything on show, so
 * the same element serves one race after another. Ground and Way are handed out for the owner to
 * place, yet SetData keeps them in step with the race. A replay is fetched with callbacks, and
 * these check that the same race is still shown before they act.
 */
using System.Globalization;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>One race between friends: who had which time, and what can be done about it.</summary>
internal sealed class ExtendedMatchHistoryContentUI : UIElement
{
    private const string NotFinished = "DNF";

    private static readonly TextStyle Shout = TextStyles.Hero with { Size = 130f, LeastSize = 60f, ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false, Alignment = TextAlignment.Right };
    private static readonly TextStyle Heading = Shout with { Size = 70f, LeastSize = 36f, ShadowDrop = 5f };
    private static readonly TextStyle Words = TextStyles.Body with { Weight = 700, ReadsMarks = false, Alignment = TextAlignment.Right };
    private static readonly TextStyle Whose = TextStyles.Note with { Size = 28f, Weight = 800, ReadsMarks = false, Wraps = false };
    private static readonly TextStyle Figures = TextStyles.Head with { Size = 70f, Weight = 900, HasEvenFigures = true, Wraps = false };

    private readonly Label _levelName = new("", Heading) { Place = Place.AlongTop(80f, 40f, 0f, 60f) };
    private readonly Label _challengerText = new("", Words) { Place = Place.AlongTop(44f, 130f, 0f, 60f), Colour = Palette.Cream };
    private readonly Label _timeStamp = new("", Words) { Place = Place.AlongTop(44f, 172f, 0f, 60f), Colour = Palette.Cream };
    private readonly Label _result = new("", Shout) { Place = Place.AlongTop(140f, 250f, 0f, 60f) };
    private readonly RiderFace _ownFace = new() { Place = Place.Left(40f, 110f, 110f) };
    private readonly RiderFace _opponentFace = new() { Place = Place.Left(40f, 110f, 110f) };
    private readonly Label _opponentName = new("", Whose) { Place = Place.TopLeft(178f, 18f) };
    private readonly Label _ownTime = new("", Figures) { Place = Place.TopLeft(178f, 52f), Colour = Palette.Ink8 };
    private readonly Label _opponentTime = new("", Figures) { Place = Place.TopLeft(178f, 52f) };
    private readonly Label _difference = new("", TextStyles.Title with { Wraps = false }) { Place = Place.Right(100f) };
    /// <summary>
    /// The race on show. OnReplay starts from it, and the callbacks compare with it to learn
    /// whether another race was chosen during the fetch.
    /// </summary>
    private FriendlyChallenge? _challenge;

    public ExtendedMatchHistoryContentUI()
        : base("match")
    {
        Place = Place.Fill();
        Children.Add(
        [
            _levelName,
            _challengerText,
            _timeStamp,
            _result,
            new Shape(Surfaces.Plate with { Corners = new(26f) })
            {
                Place = Place.AlongTop(140f, 450f, -20f, -LayoutBox.Reach),
                IsTouchTarget = false,
                Children = { _ownFace, new Label("YOUR TIME:", Whose) { Place = Place.TopLeft(178f, 18f), Colour = Palette.Ink8 }, _ownTime, new UIElement("rest") { Place = Place.Fill(0f, 0f, LayoutBox.Reach - 40f), Children = { _difference } } },
            },
            new Shape(Surfaces.Panel with { Corners = new(26f), Lean = Surfaces.Lean })
            {
                Place = Place.AlongTop(140f, 612f, -48f, -LayoutBox.Reach), IsTouchTarget = false, Children = { _opponentFace, _opponentName, _opponentTime },
            },
        ]);
    }

    /// <summary>What is seen behind the whole page.</summary>
    public LevelGround Ground { get; } = new();

    /// <summary>Leads to the race, or to what it was like.</summary>
    public GenericButton Way { get; } = new() { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };

    /// <summary>
    /// Null hides this element. Ground and Way aren't among its children and wouldn't vanish with
    /// it, so both are set before the early return.
    /// </summary>
    public void SetData(FriendlyChallenge? challenge, LevelPictures pictures)
    {
        _challenge = challenge;
        IsActiveItself = challenge is not null;
        LevelData? level = challenge is null ? null : AcceptFriendChallengeContentUI.FindLevel(challenge);
        Ground.Show(level, pictures);
        // Shown where there is a replay, or where the friend began a race that isn't finished. A
        // race the player began and the friend hasn't finished leaves nothing to press, unless it
        // is replayable.
        Way.IsActiveItself = challenge is not null && (challenge.IsReplayable || challenge is { ChallengeStatus: not Status.Finished, WhoChallenged: Challenger.Friend });
        if (challenge is null) return;

        bool isOpen = challenge.ChallengeStatus != Status.Finished;
        bool isOwn = challenge.WhoChallenged == Challenger.Me;
        // There is no third result: a finished race that the friend didn't win reads as won by the
        // player. The result text asks isOpen first, so an open race reads as pending whatever the
        // winner says.
        bool isLost = challenge.Winner == Challenger.Friend;
        Friend? friend = GetFriendWithID(challenge.FriendId);
        string name = friend?.Profile?.Name ?? "";
        // The race shown before may have left the button waiting for its replay.
        Way.IsWaiting = false;
        Way.Text = isOpen ? "Race!" : "Replay";
        Way.Icon = isOpen ? "" : "Replay";
        // Accepting is tied to the challenge given here, while OnReplay reads the field at the
        // time of the press.
        Way.OnClick = isOpen ? () => AcceptFriendChallengeContentUI.OnAccept(challenge, Way) : OnReplay;
        _levelName.Text = level?.GetTitle() ?? "-- - Unknown Level";
        _challengerText.Text = $"CHALLENGER: {(isOwn ? "YOU" : name)}";
        // An open race has no result to date, so the time of the challenge stands in. The
        // invariant culture keeps calendar and separators the same whatever the device is set to.
        _timeStamp.Text = ToLocal(isOpen ? challenge.ChallengeTime : challenge.ResultTime).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        (_result.Text, _result.Colour) = isOpen ? ("Pending", Colour.White) : isLost ? ("You lost", Palette.Red) : ("You won", Palette.Sun);

        // Whoever has no time has given up, or hasn't ridden yet. A friend's comes with the drive to beat, once that is fetched.
        (float own, float other) = (challenge.GetLocalFinishTime(), challenge.GetOpponentFinishTime());
        _ownFace.Show(LocalProfileProvider.GetSimple().Items);
        _opponentFace.Show(friend?.Profile?.Items);
        _opponentName.Text = $"{name}'s TIME:";
        // A time counts only when it is above zero; zero means that there is none.
        _ownTime.Text = own > 0f ? Format(own) : NotFinished;
        _opponentTime.Text = other > 0f ? Format(other) : isOwn ? NotFinished : "--";
        // The sign comes from the result and the size from the times. Own 62.5 against 60 in a
        // lost race gives + and 2.5 seconds; own 58 against 60 in a won race gives - and 2. If
        // either time is missing, nothing is shown.
        _difference.Text = own > 0f && other > 0f ? $"({(isLost ? "+" : "-")}{Helpers.FormatRaceTime(MathF.Abs(own - other))})" : "";
        _difference.Colour = isLost ? Palette.Ember : Palette.Go;
    }

    /// <summary>
    /// A time without a kind is taken as UTC, so 12:00 becomes 14:00 on a device two hours ahead. A
    /// time already marked as local stays as it is.
    /// </summary>
    private static DateTime ToLocal(DateTime time) => (time.Kind == DateTimeKind.Unspecified ? DateTime.SpecifyKind(time, DateTimeKind.Utc) : time).ToLocalTime();

    private static string Format(float seconds) => $"{Helpers.FormatRaceTime(seconds)} s";

    private void OnReplay()
    {
        // Copies the race into a local that the callbacks keep, so that they can tell it from
        // whatever _challenge holds later.
        if (_challenge is not { IsReplayable: true } challenge) return;
        FirebaseAnalytics.OnReplayWatched();
        Way.IsWaiting = true;
        WatchChallengeReplay(
            challenge,
            (own, other) =>
            {
                // The answer may come late. It is dropped if the page is gone, another race was
                // chosen, or there is no level controller or menu to play it with.
                if (!IsActive || challenge != _challenge || LevelController.Instance is not { } run || MainMenuUI.Instance is not { } menu) return;
                D.Log("Play replay");
                PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: true);
                // The replay is handed over in the callback of StartLevel and not before it. The
                // menu is told there to open at the friends again once the player comes back.
                MainMenuUI.StartLevel(challenge.LevelID, () =>
                {
                    menu.openThisUponEnteringMenu = MainMenuState.Friends;
                    run.SetReplay(own, other);
                });
            },
            () =>
            {
                // A failure for a race no longer shown must neither touch the button, which now
                // belongs to another race, nor open a question about it.
                if (challenge != _challenge) return;
                Way.IsWaiting = false;
                new Confirmable.Builder()
                    .SetTitleAndDescr("Failed to fetch", "Failed to fetch replay, retry?")
                    .SetLeftButton(new Confirmable.ButtonArgs("Cancel"))
                    .SetRightButton(new Confirmable.ButtonArgs("Retry"))
                    .SetRightCallback(OnReplay)
                    .BuildAndOpen();
            });
    }
}
