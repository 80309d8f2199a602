/*
 * Builds the ways to race as ModeSlice children, decides which are shown and which has the focus,
 * and shares the room out among them. When the screen is enabled, the slices are refreshed,
 * filtered into _shown, given their Growth and placed by Arrange. A press reaches Choose, which
 * focuses the slice and then opens its way or shakes it, while a mere selection reaches Focus
 * alone. Focus starts a tween that moves the Growth of the shown slices through GrowTo, which
 * calls Arrange on each step. Ranked first goes through a login, whose callbacks come back here.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.League;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Modes;

/// <summary>All ways to race, side by side. The one in focus is the widest, and the one that was taken last comes first into focus.</summary>
internal sealed class GameModeSelectionUI : UIElement
{
    private const string LastKey = "lastRaceWay";
    private const float GrowSeconds = 0.22f;

    /// <summary>Before it is looked again whether a login has come to its end.</summary>
    private const float PatienceSeconds = 0.2f;

    /// <summary>Of the one in focus, where there is room for all others beside it.</summary>
    private const float OpenWidth = 560f;

    /// <summary>
    /// Takes the part of OpenWidth on an upright screen, where the height is shared out instead.
    /// </summary>
    private const float OpenHeight = 590f;

    /// <summary>How much larger than the others it is at least.</summary>
    private const float LeastLead = 1.3f;

    /// <summary>The first one leans out of the screen where its name stands.</summary>
    private const float FirstLead = 90f;

    private readonly List<ModeSlice> _slices;
    private readonly Action<float> _grow;
    /// <summary>
    /// Keeps the order of _slices. _focus and _from count by its indexes, so it must not be rebuilt
    /// while a growth tween runs.
    /// </summary>
    private List<ModeSlice> _shown = [];
    /// <summary>
    /// Growth of the shown slices at the moment the focus last moved, index for index with _shown.
    /// </summary>
    private float[] _from = [];
    private int _focus;
    private int? _growing;
    /// <summary>
    /// Set from the start of a login until one of its callbacks. It holds off a second attempt and
    /// changes the note under Ranked.
    /// </summary>
    private bool _isConnecting;

    public GameModeSelectionUI()
        : base("modes")
    {
        Place = Place.Fill();
        // The order here is the order on the screen. RaceNews has its own list of the same types,
        // so a way added here is announced as new only if it is added there too.
        _slices =
        [
            .. ((RaceWay[])
            [
                new(GameType.FriendlyChallenge, "Race friends", "friends", MainMenuState.Friends, GameModeUnlock.FriendsUnlockLevel, OnRaceFriendsPressed, TellChallenges),
                new(GameType.Event, "Events", "events", MainMenuState.Events, GameModeUnlock.EventUnlockLevel, OnEventsPressed, static () => EventDataManager.Instance?.GetCurrentEvent()?.EventName ?? ""),
                new(GameType.League, "League", "league", MainMenuState.League, GameModeUnlock.LeagueUnlockLevel, OnLeagueClicked, TellRank),
                new(GameType.Tournament, "Tournament", "tournament", MainMenuState.TournamentSelection, GameModeUnlock.TournamentUnlockLevel, OnTournamentClicked, static () => ""),
                new(GameType.Brasshaven, "Brasshaven", "pack", MainMenuState.BrasshavenLevels, GameModeUnlock.BrasshavenUnlockLevel, OnBrasshavenClicked, static () => $"{CountPackLevels()} levels"),
                new(GameType.Ranked, "Ranked", "ranked", MainMenuState.Ranked, GameModeUnlock.RankedUnlockLevel, ForcePlayfabLogin, TellTrophies),
            ]).Select(way => new ModeSlice(way, this)),
        ];
        _grow = GrowTo;
        Children.Add([.. _slices]);
        // Sizes depend on the room and on whether the screen is upright, so both are worked out
        // again whenever the size changes.
        SizeChanged += Arrange;
    }

    private static MainMenuUI? Menu => MainMenuUI.Instance;

    public static void OnTournamentClicked() => Menu?.SetMainMenuToTournamentState();

    public static void OnLeagueClicked() => Menu?.SetMainMenuToLeagueState();

    public static void OnRaceFriendsPressed() => Menu?.SetMainMenuToFriendsState();

    public static void OnEventsPressed() => Menu?.SetMainMenuState(MainMenuState.Events);

    public static void OnBrasshavenClicked() => Menu?.SetMainMenuState(MainMenuState.BrasshavenLevels);

    /// <summary>Whether the player may go there, and finds something.</summary>
    public static bool IsOpen(GameType way) => GameModeUnlock.IsGameModeOpen(way) && (way != GameType.Brasshaven || HasPack);

    /// <summary>Only those who are logged in can be compared with others.</summary>
    public void ForcePlayfabLogin()
    {
        if (_isConnecting || !IsActive) return;
        TellConnecting(true);
        LogIn();

        void LogIn()
        {
            // Another login has to come to its end first.
            if (PlayfabLoginManager.IsLoggingIn) CoroutineRunner.WaitSeconds(LogIn, PatienceSeconds);
            else PlayfabLoginManager.Login(forceLogin: true, OnPlayfabLogInSuccess, OnPlayfabLogInFailed);
        }
    }

    /// <summary>Shows which ways are open, and what opens the others.</summary>
    public void SetGameModeLockedStatus()
    {
        foreach (ModeSlice slice in _slices) slice.Refresh();
    }

    /// <summary>Opens a way, or says that it is still locked.</summary>
    public void Choose(ModeSlice slice)
    {
        // Comes before the check, so a locked way also grows and shows what unlocks it.
        Focus(slice);
        if (!slice.IsOpen)
        {
            slice.Shake();
            return;
        }

        // Only open ways get this far, so a locked one is not remembered. OnEnabled compares the
        // same number with the type of each slice.
        World!.Preferences.Set(LastKey, (int)slice.Way.Type);
        slice.Way.Open();
    }

    /// <summary>Gives one of them most of the room.</summary>
    public void Focus(ModeSlice slice)
    {
        int index = _shown.IndexOf(slice);
        // A slice that isn't shown has index -1. One already in focus must not start the tween and
        // the hop again.
        if (index < 0 || index == _focus) return;
        _focus = index;
        // Starts from the sizes as they are now, so a change of focus in the middle of a tween
        // goes on without a jump.
        _from = [.. _shown.Select(static shown => shown.Growth)];
        // Otherwise the older tween would go on writing Growth beside the new one.
        World!.Tweens.Cancel(_growing);
        _growing = World.Tweens.Run(0f, 1f, GrowSeconds, _grow).With(Easing.EaseOutCubic).InRealTime().Id;
        slice.Hop();
    }

    /// <summary>They lean, and so none lies just within its rectangle.</summary>
    public ModeSlice? FindAt(Vector2 position)
    {
        if (IsUpright) return _shown.Find(slice => slice.Rect.ScreenArea.Contains(position));
        // How far the lean moves an edge at this height, zero at the middle. Taking it off the
        // pointer lets upright edges be compared.
        float lean = MathF.Tan(float.DegreesToRadians(Surfaces.Lean)) * (position.Y - Rect.ScreenArea.Centre.Y);
        // Goes from left to right, so the first right edge beyond the pointer belongs to the slice
        // that is meant. Past the last edge it is still the last slice.
        return _shown.Find(slice => position.X - lean < slice.Rect.ScreenArea.Right) ?? _shown.LastOrDefault();
    }

    protected override void OnEnabled()
    {
        // A name is asked for only once the league or the tournaments are unlocked.
        bool isNamed = PlayerPrefsHelper.HasSetName || !(LeagueController.IsLeagueUnlocked || TournamentManager.IsTournamentUnlocked);
        if (!isNamed) PopupController.Instance?.EnqueueRequest(CustomContentType.NameChange);
        Menu?.ShowSidebarNotification(show: false, MainMenuState.GameModeSelection);
        // Records what is open now as seen, so RaceNews.IsAny stays false until another way opens.
        RaceNews.Forget();
        // Has to run before the focus is chosen below, as that reads the IsOpen which Refresh
        // sets.
        SetGameModeLockedStatus();
        foreach (ModeSlice slice in _slices) slice.IsActiveItself = IsThere(slice.Way);
        _shown = _slices.FindAll(static slice => slice.IsActiveItself);
        if (_shown.Count == 0) return;

        int last = World!.Preferences.GetInteger(LastKey, (int)GameType.Event);
        // FindIndex gives -1 when the remembered way is hidden or locked, and Max turns that into
        // the first slice.
        _focus = Math.Max(0, _shown.FindIndex(slice => slice.IsOpen && (int)slice.Way.Type == last));
        // If that first slice is locked, the first open one takes its place. With none open it
        // stays at 0.
        if (!_shown[_focus].IsOpen) _focus = Math.Max(0, _shown.FindIndex(static slice => slice.IsOpen));
        // Exactly one slice has 1, so the growths add up to 1. GrowTo keeps that sum, and Arrange
        // needs it to fill the room exactly.
        for (int i = 0; i < _shown.Count; i++) _shown[i].Growth = i == _focus ? 1f : 0f;
        Arrange();
        // Should this selection come back through OnSelectionChanged, Focus returns at once,
        // because _focus is set already.
        PopupController.SelectOnScreen(_shown[_focus]);
    }

    protected override void OnDisabled() => World?.Tweens.Cancel(_growing);

    private static bool HasPack => LevelPackManager.HasLevels(LevelPackManager.LevelPack.Brasshaven);

    private bool IsUpright => Rect.Size.Y > Rect.Size.X;

    /// <summary>Some are still to come, and a pack without levels is none.</summary>
    private static bool IsThere(RaceWay way) => Menu?.HasScreen(way.Screen) == true && (way.Type != GameType.Brasshaven || HasPack);

    private static int CountPackLevels() => LevelPackManager.GetLevelPackData(LevelPackManager.LevelPack.Brasshaven).Count(static level => !level.IsMissing);

    /// <summary>Who has gone elsewhere meanwhile isn't called back.</summary>
    private void OnPlayfabLogInSuccess()
    {
        // Cleared even if the player has left, or the next attempt would be turned away.
        TellConnecting(false);
        if (IsActive) Menu?.SetMainMenuToRankedState();
    }

    private void OnPlayfabLogInFailed()
    {
        // Must come before the question, since Retry calls ForcePlayfabLogin, which does nothing
        // while the flag is set.
        TellConnecting(false);
        if (!IsActive) return;
        new Confirmable.Builder()
            .SetTitleAndDescr("Failed to connect", "Failed to connect to the server, do you want to try again?")
            .SetLeftButton(new Confirmable.ButtonArgs("Cancel"))
            .SetRightButton(new Confirmable.ButtonArgs("Retry"))
            .SetRightCallback(ForcePlayfabLogin)
            .BuildAndOpen();
    }

    private void TellConnecting(bool isConnecting)
    {
        // The flag goes first, because the refresh reads it through TellTrophies.
        _isConnecting = isConnecting;
        SetGameModeLockedStatus();
    }

    private string TellTrophies() => _isConnecting ? "Connecting..." : $"<sprite name=Trophy> {LocalDataManager.Instance?.Trophies ?? 0:N0}";

    private static string TellChallenges()
    {
        int waiting = FriendListManager.Challenges.Count(static challenge => challenge.WhoChallenged == FriendListManager.Challenger.Friend);
        return waiting switch { 0 => "", 1 => "1 race waits", _ => $"{waiting} races wait" };
    }

    private static string TellRank()
    {
        // An empty text makes Refresh hide the note.
        if (LeagueController.Instance is not { leagueData: var ladder } league || ladder.LeagueDivisions.Count == 0) return "";
        return ladder.LeagueDivisions[ladder.GetRank(league.GetLeagueSaveData.CurrentWins)].Name;
    }

    private void GrowTo(float way)
    {
        for (int i = 0; i < _shown.Count; i++) _shown[i].Growth = float.Lerp(_from[i], i == _focus ? 1f : 0f, way);
        Arrange();
    }

    private void Arrange()
    {
        if (_shown.Count == 0) return;
        bool isUpright = IsUpright;
        float room = isUpright ? Rect.Size.Y : Rect.Size.X - FirstLead;
        // With six shown in a width of 1600, room is 1510, the lead asks for 1510 * 1.3 / 6.3,
        // about 312, and so 560 wins. With two shown it asks for about 853, which is 1.3 times the
        // other's 657.
        float open = _shown.Count == 1 ? room : MathF.Max(isUpright ? OpenHeight : OpenWidth, room * LeastLead / (_shown.Count - 1 + LeastLead));
        // In the example with six this is (1510 - 560) / 5 = 190. The lower bound of 1 avoids a
        // division by zero for a single slice.
        float slim = (room - open) / Math.Max(1, _shown.Count - 1), place = 0f;
        for (int i = 0; i < _shown.Count; i++)
        {
            // The first slice gets back the lead that was taken off room, so the sizes add up to
            // the full width: 560 + 5 * 190 + 90 = 1600.
            float size = float.Lerp(slim, open, _shown[i].Growth) + (i == 0 && !isUpright ? FirstLead : 0f);
            _shown[i].Fit(place, size, isUpright, isFirst: i == 0, isLast: i == _shown.Count - 1);
            place += size;
        }
    }
}
