using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a crash, and of a level that was lost at its goal.</summary>
public sealed class InGameUI_Lost : InGameUI_Result
{
    private static readonly TextStyle Headline = TextStyles.Hero with { Lean = Surfaces.Lean, Wraps = false, ShadowDrop = 10f, Shadow = Palette.Ink8 };

    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        LevelController run = LevelController.Instance!;
        var news = new Label(GetHeadline(run), Headline) { Place = Place.TopLeft(84f, 220f) };
        var menu = new NavigationButtonArgs("Menu", controller.OnMenuButtonClicked);
        var restart = new NavigationButtonArgs("Restart", controller.OnRestartButtonClicked);
        if (!run.IsCheckpointReached || run.IsGoalReached) return (news, [menu, null, null, restart]);
        return (news, [menu, null, run.IsVersusLevel ? null : restart, new("Checkpoint", controller.OnCheckpointButtonClicked)]);
    }

    private static string GetHeadline(LevelController run)
    {
        if (run.IsGoalReached && run.IsSecondRoundLevel) return "Missions failed";
        return run.LatestDeathParameters?.FailReason switch
        {
            FailReason.Killzone => "Out of track",
            FailReason.Explosion => "Boom!",
            FailReason.Hazard => "Ouch!",
            FailReason.Custom => run.CustomDeathMessage ?? "",
            FailReason.TooSlowForTiltedRamp => "Too slow!",
            _ => "Crash",
        };
    }
}
