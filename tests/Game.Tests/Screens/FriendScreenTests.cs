using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Common.Packing;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

/// <summary>The player's whole game, and a friend who is somewhere else.</summary>
public sealed class FriendScreenTests : IDisposable
{
    private const int Level = 85;

    private readonly LocalService _service = new();
    private readonly RunningGame _running = new();
    private readonly IOnline _friend;
    private readonly string _friendId;

    public FriendScreenTests()
    {
        _running.Levels[$"{Level}"] = static () => RunningGame.MakeLevel();
        (_friend, _friendId) = _service.Join().GetAwaiter().GetResult();
        _service.Serve();
        PlayfabLoginManager.Login(forceLogin: true);
        Game.RunUntil(static () => PlayfabLoginManager.IsLoggedIn);
    }

    private TestGame Game => _running.Game;

    private static LevelController Run => LevelController.Instance!;

    public void Dispose()
    {
        _running.Dispose();
        _service.Dispose();
    }

    [Fact]
    public async Task AFriendIsFoundRacedAndChallengedInReturn()
    {
        MainMenuUI.Instance!.SetMainMenuState(MainMenuState.Friends);
        Press("Add friend");
        Game.RunUntil(() => FindButton("Add") is not null);
        Game.World.Scenes.GetAll<Engine.UI.TextField>().Single(static field => field.IsActive).Text = _friendId.ToLowerInvariant();
        Press("Add");
        Game.RunUntil(() => FriendListManager.HasFriends && FindButton("Ok") is not null);
        PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);

        string drive = PackedText.PackValue(LocalService.MakeDrive(30f).GetCompressed());
        await _friend.CallAsync("challengeFriend", JsonSerializer.SerializeToElement(new { friendId = PlayfabLoginManager.PlayfabID, challengeId = "first", levelId = Level, message = "Go!", replayData = drive }));
        Game.RunUntil(() => FindButton("Race!") is not null);
        Press("Race!");
        Game.RunUntil(() => PopupController.Instance.IsAnyOpen());
        Game.RunSeconds(1f);
        Press("Race!");
        Game.RunUntil(() => Run.GameState == GameState.Running);
        Assert.Equal((GameType.FriendlyChallenge, 30f, true), (Run.GameType, Run.VersusOpponentData!.Time, Run.Ghost is not null));

        Win(29f);
        Game.RunUntil(() => FindButton("Continue") is not null);
        Press("Continue");
        Assert.Equal((MainMenuState.Friends, (1, 0)), (MainMenuUI.Instance.GetCurrentState(), FriendListManager.GetWinLossDataValueAgainstFriend(_friendId)));

        // Both find it in their history, with the times.
        Press("History");
        Game.RunUntil(() => Game.World.Scenes.GetAll<Engine.UI.Label>().Exists(static label => label.Text.StartsWith("29.", StringComparison.Ordinal)));
        Press("Back");
        Game.RunUntil(() => !PopupController.Instance.IsAnyOpen());

        // It can be watched as soon as the service has the player's drive.
        Game.RunUntil(() => LocalDataManager.Instance!.SentChallengesMatchHistory[0].IsReplayable);
        Press("History");
        Game.RunUntil(() => FindButton("Replay") is not null);
        Press("Replay");
        Game.RunUntil(() => Run.ReplayGhost is not null && _running.Flow.IsReady);
        Game.RunSeconds(1f);
        InGameUIController.Instance!.OnMenuButtonClicked();
        Game.RunSeconds(0.5f);
        Assert.Equal(MainMenuState.Friends, MainMenuUI.Instance.GetCurrentState());

        // The friend who is chosen before a level gets the drive that wins it.
        Game.RunUntil(() => FindButton("Challenge") is not null);
        Press("Challenge");
        _running.Load(Level);
        Run.StartTheGame();
        Win(28f);
        Game.RunUntil(() => FriendListManager.GetChallengeSendState(_friendId) == FriendListManager.ChallengeSendState.Sent);
        string node = (await _friend.ReadAsync($"Profiles/{_friendId}/Friends")).ToString();
        Assert.Contains("\"gameTime\":29", node, StringComparison.Ordinal);
        Assert.Contains($"\"levelId\":{Level}", node, StringComparison.Ordinal);
    }

    private void Win(float seconds)
    {
        Game.RunSeconds(0.2f);
        Run.OverrideGameTime(seconds);
        Run.PlayerBike!.EnterGoal(null);
        Game.RunSeconds(1f);
    }

    private GenericButton? FindButton(string text) => Game.World.Scenes.GetAll<GenericButton>().LastOrDefault(button => button.IsActive && button.Text == text);

    private void Press(string text) => FindButton(text)!.Press();
}
