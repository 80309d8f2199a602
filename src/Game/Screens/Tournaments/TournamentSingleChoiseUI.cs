/*
 * Shows one tournament in one of three conditions: open with Join and Practice, shut with Refresh,
 * or waiting with a wheel. Refresh sets the first two from CanJoin, and ActivateRefreshing turns
 * shut into waiting until Refresh is called again. The owner passes in what a refresh does, calls
 * both methods, and places Ground and Rider, which this element makes and switches but doesn't
 * take as children.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>One of the day's tournaments: what it pays, and the ways into it.</summary>
internal sealed class TournamentSingleChoiseUI : UIElement
{
    private static readonly TextStyle CupName = TextStyles.Big with { ShadowDrop = 7f, Shadow = Palette.Ink9.WithAlpha(0.6f), Wraps = false };
    private static readonly TextStyle RewardStyle = TextStyles.Title with { Size = 38f, Wraps = false };
    private static readonly ButtonSize Large = ButtonSize.Normal with { LeastWidth = 300f, Text = ButtonSize.Normal.Text with { Size = 46f } };

    private readonly int tournamentId;
    private readonly Action _refresh;
    private readonly Label TournamentName = new("", CupName);
    private readonly Label rewardText = new("", RewardStyle);
    private readonly GenericButton practiceButton;
    private readonly GenericButton refreshButton;
    /// <summary>
    /// A disabled button with a blank caption stands where Refresh was. The wheel ignores the
    /// layout so that it can sit in the centre.
    /// </summary>
    private readonly GenericButton refreshingParent = new(" ") { Type = GenericButtonType.Disabled, Children = { new WaitingWheel(56f) { Place = Place.Centre(56f, 56f), IgnoresLayout = true } } };

    public TournamentSingleChoiseUI(int id, Action refresh)
        : base("tournament")
    {
        (tournamentId, _refresh) = (id, refresh);
        Rider = new CupRider(isRival: id > 0) { IsActiveItself = false };
        JoinButton = new GenericButton("Join", OnJoinTournamentPressed) { Size = Large };
        practiceButton = new GenericButton("Practice", OnPractiseTournamentPressed);
        // Shares its handler with Join, which looks at CanJoin when pressed. If the tournament has
        // opened since the last redraw, this button joins it.
        refreshButton = new GenericButton("Refresh", OnJoinTournamentPressed) { Icon = "Restart" };
        Layout = new ColumnLayout(14f) { Alignment = Spot.TopLeft };
        Children.Add(
        [
            TournamentName,
            rewardText,
            new UIElement("ways") { Layout = new RowLayout(18f) { Padding = new Insets(0f, 14f, 0f, 0f) }, Children = { JoinButton, practiceButton, refreshButton, refreshingParent } },
        ]);
    }

    /// <summary>Stands behind it, as large as its half of the screen.</summary>
    public CupGround Ground { get; } = new();

    /// <summary>Waits in front of that while anybody can join.</summary>
    public CupRider Rider { get; }

    public GenericButton JoinButton { get; }

    /// <summary>
    /// Asked of the manager each time, so it can differ from what the buttons show until the next
    /// Refresh. False without a manager.
    /// </summary>
    public bool CanJoin => TournamentManager.Instance?.IsTournamentAvailable(tournamentId) == true;

    public void ShowLand(LevelPictures pictures)
    {
        // The tournament's first level, index 0, gives the land behind the choice. Nothing is
        // shown while either manager is missing.
        if (TournamentManager.Instance is { } tournaments && LevelDataManager.Instance is { } levels) Ground.Show(levels.GetLevelData(tournaments.GetTournamentLevelId(tournamentId, 0)), pictures);
    }

    /// <summary>Shows what there is to win today, and whether anybody is there to race against.</summary>
    public void Refresh()
    {
        bool isOpen = CanJoin;
        TournamentName.Text = TournamentSelectionUI.GetCupName(tournamentId);
        // One extra at most is named: the rider goes before the chest, and with neither the text
        // ends at the coin. The word is also the name of the sprite in the tag below.
        string extra = TournamentManager.HasTournamentItemRewardAvailable(tournamentId) ? "Rider" : TournamentManager.IsDailyTournamentWinRewardAvailable(tournamentId) ? "Chest" : "";
        if (extra.Length > 0) extra = $" + <sprite name={extra} color=#FF8A1F>";
        rewardText.Text = isOpen
            ? $"Win Reward {TournamentManager.GetPlacementReward(TournamentManager.FINAL_ROUND_INDEX):N0} {Helpers.GetIconString(IconNames.Coin)}{extra}"
            : "Nobody is there yet";
        JoinButton.SetType(tournamentId == 0 ? GenericButtonType.Highlight : GenericButtonType.Default);
        JoinButton.IsActiveItself = practiceButton.IsActiveItself = isOpen;
        Rider.IsActiveItself = isOpen;
        // Shut is the exact opposite of open, so Refresh never stands beside Join.
        refreshButton.IsActiveItself = Ground.IsShut = !isOpen;
        // Goes in both cases, which ends the waiting; a tournament that is still shut offers
        // Refresh again.
        refreshingParent.IsActiveItself = false;
    }

    /// <summary>It is being asked whether there is somebody by now.</summary>
    public void ActivateRefreshing()
    {
        // Both choices are told of each press, but an open one has nothing to wait for and keeps
        // its buttons.
        if (CanJoin) return;
        refreshButton.IsActiveItself = false;
        refreshingParent.IsActiveItself = true;
    }

    private void OnJoinTournamentPressed()
    {
        // Covers a tournament that has shut since Join was drawn, as well as the ordinary press on
        // Refresh.
        if (!CanJoin)
        {
            _refresh();
            return;
        }

        // The tournament is started before the menu is told of the press.
        TournamentScreenUI.Instance?.StartNewTournament(tournamentId);
        MainMenuUI.Instance?.OnTournamentButtonPressed();
    }

    /// <summary>Where there is more than one level, the player chooses one.</summary>
    private void OnPractiseTournamentPressed()
    {
        // Tournament 0 goes straight to its practice level; the other opens the popup.
        if (tournamentId == 0 && TournamentManager.Instance is { } tournaments) TournamentSelectionUI.Practise(tournaments.GetPractiseLevelId(0));
        else PopupController.Instance?.EnqueueRequest(CustomContentType.TournamentPractise);
    }
}
