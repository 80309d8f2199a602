/*
 * Lets a ride drive the pages through IRidePages, whose Current is set to this controller in
 * OnWake: two calls pass to the ride's display, the third picks the closing page.
 */
using System.Numerics;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Screens.InGame;

/// <content>What rides ask for, who know no pages.</content>
public partial class InGameUIController : IRidePages
{
    void IRidePages.AwaitStart(bool isImmediate) => GetUI<InGameUI_On>()?.RunLevelStartGracePeriod(isImmediate);

    void IRidePages.AnimateNewCollectedCollectible(Vector3 worldPosition) => GetUI<InGameUI_On>()?.AnimateNewCollectedCollectible(worldPosition);

    void IRidePages.ShowResult(LevelController run)
    {
        // A race in GameOver gets its own page, won or lost, so it is tested before victory.
        if (run is { IsVersusLevel: true, GameState: GameState.GameOver }) Switch<InGameUI_PVPGameEnd>();
        else if (run.GameResult == GameResult.Victory) Switch<InGameUI_Won>();
        else Switch<InGameUI_Lost>();
    }
}
