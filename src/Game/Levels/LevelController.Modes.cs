using Korvalo.Common.Drives;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;

namespace Korvalo.Game.Levels;

/// <content>
/// Against whom the run goes, if anybody. Menus first have the level loaded, which forgets the run before, and then set the mode. Challenges are
/// for those who ride alone.
/// </content>
public partial class LevelController
{
    private static readonly RaceMode AnyRace = new();

    public GameType GameType => Ride.Type;

    /// <summary>What is special about the race; none in a run alone.</summary>
    public RaceMode? Mode => Ride.Mode;

    /// <summary>The drive to beat.</summary>
    public TrackData? VersusOpponentData => Ride.Opponent;

    /// <summary>A tournament's level is ridden alone, and nothing is won or stored.</summary>
    public bool IsTournamentPractise => Ride.IsPractise;

    /// <summary>The friendly challenge that is being raced.</summary>
    public string? LatestChallengeFriendId { get; private set; }

    /// <summary>True for replays, too.</summary>
    public bool IsVersusLevel => GameType != GameType.SinglePlayer;

    public bool IsTournament => GameType == GameType.Tournament;

    public bool IsRanked => GameType == GameType.Ranked;

    public bool IsLeague => GameType == GameType.League;

    public bool IsEvent => GameType == GameType.Event;

    public bool IsFriendlyChallenge => GameType == GameType.FriendlyChallenge;

    public bool IsReplay => GameType == GameType.Repaly;

    public void SetTournament(TrackData trackData) => SetRace(GameType.Tournament, trackData);

    public void SetRanked(TrackData trackData) => SetRace(GameType.Ranked, trackData);

    public void SetEvent(TrackData trackData) => SetRace(GameType.Event, trackData);

    public void SetLeague(TrackData trackData) => SetRace(GameType.League, trackData);

    public void SetFriendlyChallenge(TrackData trackData) => SetRace(GameType.FriendlyChallenge, trackData);

    /// <param name="secondaryReplay">A second drive to watch beside the first, if there is one.</param>
    public void SetReplay(TrackData mainReplay, TrackData? secondaryReplay)
    {
        Ride.Replays = (mainReplay, secondaryReplay);
        SetMode(GameType.Repaly);
    }

    public void SetIsTournamentPractise() => Ride.IsPractise = true;

    public void SetFriendId(string challengeId) => LatestChallengeFriendId = challengeId;

    private void SetRace(GameType type, TrackData opponent)
    {
        Ride.Opponent = opponent;
        SetMode(type);
        if (Mode is { HasCheckpointAtStart: true }) SetStartAsCheckpoint();
    }

    private void SetMode(GameType type)
    {
        Ride.Type = type;
        if (IsVersusLevel) LevelChallengeController.ClearSelectedChallenge();
        Ride.Mode = IsVersusLevel ? World.Scenes.GetAll<RaceMode>().Find(mode => mode.Type == type) ?? AnyRace : null;
    }
}
