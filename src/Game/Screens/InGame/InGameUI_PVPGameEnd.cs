using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a race that is over.</summary>
public sealed partial class InGameUI_PVPGameEnd : InGameUI_Result
{
    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        bool isWon = LevelController.Instance!.GameResult == GameResult.Victory;
        var news = new Label(isWon ? "Victory" : "Defeat", TextStyles.Hero) { Place = Place.TopLeft(84f, 220f) };
        return (news, [null, null, null, new("Continue", controller.OnMenuButtonClicked)]);
    }
}
