using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

/// <summary>Two players who share a service, each with the whole game. They play one after the other.</summary>
public sealed class FriendScreenTests : IDisposable
{
    private const int Level = 85;

    private readonly LocalService _service = new();
    private RunningGame _running = null!;

    private TestGame Game => _running.Game;

    private static LocalDataManager Save => LocalDataManager.Instance!;

    private static LevelController Run => LevelController.Instance!;

    public void Dispose() => _service.Dispose();

    [Fact]
    public void TwoPlayersBecomeFriendsRaceAndWatchEachOther()
    {
        Player anna = new("Anna"), bert = new("Bert");

        // Who ends the game on the page of a ride that was too slow to be sent leaves nothing that could send the next player's.
        Play(bert, () =>
        {
            Game.RunUntil(static () => PlayerPrefsHelper.HasSetProfile);
            _running.Load(Level);
            Run.StartTheGame();
            Win(70f);
        });

        // The friend who is chosen before a level gets the drive that wins it.
        Play(anna, () =>
        {
            Press("Add friend");
            Game.RunUntil(() => FindButton("Add") is not null);
            Game.World.Scenes.GetAll<TextField>().Single(static field => field.IsActive).Text = bert.Id.ToLowerInvariant();
            Press("Add");
            Game.RunUntil(() => FriendListManager.HasFriends && FindButton("Ok") is not null);
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            Game.RunUntil(() => FindButton("Challenge") is not null && !PopupController.Instance.IsAnyOpen());
            Press("Challenge");

            // Who follows a banner instead has chosen nobody.
            MainMenuUI.Instance!.SetMainMenuToFriendsState();
            Assert.Equal("", FriendListManager.GetAutoChallengeFriendName());
            Game.RunUntil(() => FindButton("Challenge") is not null);
            Press("Challenge");
            _running.Load(Level);
            Run.StartTheGame();
            Win(70f);
            Game.RunUntil(() => HasLabel("Ride it in "));
            _running.Load(Level);
            Run.StartTheGame();
            Win(30f);
            Game.RunUntil(() => FindButton("Sent to Bert") is not null);

            // Who has challenged somebody needn't be shown how.
            _running.Load(Level);
            Run.StartTheGame();
            Win(31f);
            Game.RunUntil(() => FindButton("Challenge") is not null);
            Assert.False(PlayerPrefsHelper.HasHighlightedChallengeButton);
        });

        Play(bert, () =>
        {
            Game.RunUntil(() => FindButton("Race!") is not null);
            Press("Race!");
            Game.RunUntil(static () => PopupController.Instance!.IsAnyOpen());
            Game.RunSeconds(1f);
            Press("Race!");
            Press("Race!");
            Game.RunUntil(static () => MainMenuUI.Instance!.GetCurrentState() == MainMenuState.PvpScreen);
            Press("Play");
            Game.RunUntil(static () => Run.GameState == GameState.Running);
            Assert.Equal((GameType.FriendlyChallenge, 30f, true), (Run.GameType, Run.VersusOpponentData!.Time, Run.Ghost is not null));
            Win(29f);
            Game.RunUntil(() => FindButton("Continue") is not null);
            Press("Continue");
            Assert.Equal(MainMenuState.PvpScreen, MainMenuUI.Instance!.GetCurrentState());
            Game.RunFrames();
            Press("Continue");
            Assert.Equal(MainMenuState.Friends, MainMenuUI.Instance!.GetCurrentState());

            // It can be watched as soon as the service has both drives.
            Game.RunUntil(static () => Save.SentChallengesMatchHistory[0].IsReplayable);
            ShowHistory("You won", "29.", "30.");
            Press("Replay");
            Game.RunUntil(() => Run.ReplayGhost is not null && _running.Flow.IsReady);
            Game.RunSeconds(1f);
            InGameUIController.Instance!.OnMenuButtonClicked();
            Game.RunSeconds(0.5f);
            Assert.Equal(MainMenuState.Friends, MainMenuUI.Instance.GetCurrentState());
        });

        Play(anna, () =>
        {
            Game.RunUntil(static () => Save.SentChallengesMatchHistory.Count == 1);
            ShowHistory("You lost", "30.", "29.");
            Assert.Equal((0, 1), FriendListManager.GetWinLossDataValueAgainstFriend(bert.Id));
            Assert.Empty(Save.FriendlyChallenges);
        });
    }

    /// <summary>Opens the game, logs in, looks at the friends, and ends the game after what is to be done there.</summary>
    private void Play(Player player, Action act)
    {
        using (_running = new RunningGame())
        {
            _running.Levels[$"{Level}"] = static () => RunningGame.MakeLevel();
            _service.Serve();

            // Games without a clock of their own keep no files.
            PlayerPrefsHelper.PlayerName = player.Name;

            // Who has no flag yet shows himself only after a question to the service, and may be gone by then.
            Save.CountryCode = "fi";
            (Save.PlayfabCustomID, Save.Friends, Save.FriendlyChallenges) = (player.Login, player.Friends, player.Challenges);
            PlayfabLoginManager.Login(forceLogin: true);
            Game.RunUntil(static () => PlayfabLoginManager.IsLoggedIn);
            player.Id = PlayfabLoginManager.PlayfabID;
            MainMenuUI.Instance!.SetMainMenuState(MainMenuState.Friends);
            act();
            (player.Friends, player.Challenges) = (Save.Friends, Save.FriendlyChallenges);
        }
    }

    private void ShowHistory(params string[] texts)
    {
        Press("History");
        Game.RunUntil(() => Array.TrueForAll(texts, HasLabel));
    }

    private bool HasLabel(string start) => Game.World.Scenes.GetAll<Label>().Exists(label => label.IsActive && label.Text.StartsWith(start, StringComparison.Ordinal));

    private void Win(float seconds)
    {
        Game.RunSeconds(0.2f);
        Run.OverrideGameTime(seconds);
        Run.PlayerBike!.EnterGoal(null);
        Game.RunSeconds(1f);
    }

    private GenericButton? FindButton(string text) => Game.World.Scenes.GetAll<GenericButton>().LastOrDefault(button => button.IsActive && button.Text == text);

    private void Press(string text) => FindButton(text)!.Press();

    private sealed record Player(string Name)
    {
        public string Login { get; } = Guid.NewGuid().ToString("N");

        public string Id { get; set; } = "";

        public List<FriendListManager.Friend> Friends { get; set; } = [];

        public List<FriendListManager.FriendlyChallenge> Challenges { get; set; } = [];
    }
}
