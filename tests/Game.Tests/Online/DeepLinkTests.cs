/*
 * Starts the whole game with a link, as if the player had opened it, and checks where the link
 * leads. Begin runs the game for a second, after which the popup or the screen must be there.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Online;

public sealed class DeepLinkTests : IDisposable
{
    private readonly LocalService _service = new();
    private RunningGame? _running;

    public void Dispose()
    {
        _running?.Dispose();
        _service.Dispose();
    }

    [Fact]
    public async Task AnInvitationMakesFriendsOnce()
    {
        (_, string id) = await _service.Join();
        // The ID is given in lower case and must still find the friend. The name decodes to "Robin
        // <b>", and the popup must show it without the angle brackets.
        Begin($"korvalo://play/invitebike.html?id={id.ToLowerInvariant()}&name=Robin%20%3Cb%3E");
        Assert.Contains(_running!.Game.World.Scenes.GetAll<Label>(), static label => label is { IsActive: true, Text: "Do you want to add Robin b as your friend?" });
        _running.Game.World.Scenes.GetAll<GenericButton>().Single(static button => button is { IsActive: true, Text: "Yes" }).Press();
        _running.Game.RunUntil(static () => FriendListManager.HasFriends);
        Assert.Equal(id, FriendListManager.Friends!.Single().ID);

        // The link has been used up by now, so handling it again must open no popup.
        DeepLinkHandler.HandleDeepLink();
        _running.Game.RunSeconds(1f);
        Assert.False(PopupController.Instance!.IsAnyOpen());
    }

    /// <summary>
    /// Case matters: "shop" and "Shop" lead to different screens. For "multiplayer" the only demand
    /// is that the game ends up on a screen it has.
    /// </summary>
    [Theory]
    [InlineData("shop", MainMenuState.Shop)]
    [InlineData("Shop", MainMenuState.CustomizeBike)]
    [InlineData("multiplayer", null)]
    public void ALinkLeadsToAScreenThatThereIs(string name, MainMenuState? expected)
    {
        Begin($"korvalo://play/?event={name}");
        MainMenuState state = MainMenuUI.Instance!.GetCurrentState();
        Assert.True(MainMenuUI.Instance.HasScreen(state));
        if (expected is not null) Assert.Equal(expected, state);
    }

    private void Begin(string link)
    {
        _running = new RunningGame(link);
        _service.Serve();
        _running.Game.RunSeconds(1f);
    }
}
