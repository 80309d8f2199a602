using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Shell.Flow;

namespace Korvalo.Game.Tests.Screens;

public sealed class MenuTests : IDisposable
{
    private readonly RunningGame _running = new();

    private TestGame Game => _running.Game;

    private MainMenuUI Menu => MainMenuUI.Instance!;

    public void Dispose() => _running.Dispose();

    [Theory]
    [InlineData(85)]
    [InlineData(-7)]
    public void PlayStartsALevelThatCanBePlayed(int lastOpened)
    {
        PlayerPrefsHelper.LastLevelOpened = lastOpened;
        Menu.OpenBikeCustomization();
        Menu.ContinueButton.Press();
        Menu.ContinueButton.Press();
        Game.RunUntil(() => _running.Flow.IsReady);
        Assert.Equal((85, MainMenuState.Null, false), (LevelController.Instance!.LevelID, Menu.GetCurrentState(), Menu.ContinueButton.IsActive));
        Assert.Equal(85, _running.Flow.CurrentIndex);
    }

    [Fact]
    public void CountersCountToWhatThePlayerHas()
    {
        LocalDataManager save = LocalDataManager.Instance!;
        save.SetCurrency(12000, Currency.Coins);
        Game.RunSeconds(1f);
        save.ModifyCurrency(480, Currency.Coins);
        Game.RunSeconds(0.3f);
        Assert.InRange(int.Parse(Coins().Replace(",", "", StringComparison.Ordinal), System.Globalization.CultureInfo.InvariantCulture), 12001, 12479);

        save.ModifyCurrency(-2480, Currency.Coins);
        Game.RunSeconds(1f);
        Assert.Equal("10,000", Coins());

        Menu.TopBarUI.HoldGain(Currency.Coins, 1000);
        Assert.Equal("9,000", Coins());
        Menu.TopBarUI.ShowGain(Currency.Coins, 1000, delay: 0.5f);
        Game.RunSeconds(0.4f);
        Assert.Equal("9,000", Coins());
        Game.RunSeconds(1f);
        Assert.Equal("10,000", Coins());
    }

    private string Coins() => Menu.TopBarUI.GetCurrencyTarget(Currency.Coins)!.Parent!.GetInChildren<Label>()!.Text;
}
