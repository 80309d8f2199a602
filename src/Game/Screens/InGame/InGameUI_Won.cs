using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a level that was won.</summary>
public sealed partial class InGameUI_Won : InGameUI_Result
{
    private static readonly TimerFormatter_DynamicMmSsAndThreeDecimal Formatter = new();

    /// <summary>What the page shows of the run: the gems that it earned, and its stars.</summary>
    public void SetRewardParametersAfterLevel(int gems, int stars)
    {
    }

    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        LevelController run = LevelController.Instance!;
        float best = LevelDataManager.Instance?.GetBestLevelTime(run.LevelID) ?? float.MaxValue;
        bool isBest = run.GameTime < best;
        int stars = run.GetStarsGot();
        var news = new UIElement("news")
        {
            Place = Place.Fill(),
            Children =
            {
                Slab.Make(1040f),
                new Label(run.CurrentLevelData?.LevelName ?? "", TextStyles.Title) { Place = Place.TopLeft(88f, 56f) },
                new UIElement("stars")
                {
                    Place = Place.TopLeft(80f, 150f),
                    Layout = new RowLayout(24f),
                    Children = { Enumerable.Range(0, 3).Select(star => new IconImage("Star", 230f) { Colour = star < stars ? Palette.Sun : Palette.Ink5 }) },
                },
                new Shape(Surfaces.Plate)
                {
                    Place = Place.TopLeft(80f, 470f, null, 170f),
                    Layout = new RowLayout { Padding = new Insets(60f, 0f, 60f, 0f) },
                    Children = { new Label("Time: " + Format(run.GameTime), TextStyles.Big with { Wraps = false }) { Colour = Palette.Ink8 } },
                },
                new Label(isBest ? "New Personal Best!" : "Personal best: " + Format(best), TextStyles.Title)
                {
                    Place = Place.TopLeft(96f, 668f),
                    Colour = isBest ? Palette.Green : Palette.Mist,
                },
            },
        };
        return (news, [null, null, new("Restart", controller.OnRestartButtonClicked), new("Continue", controller.OnMenuButtonClicked)]);
    }

    private static string Format(float seconds) => Formatter.Format(TimeSpan.FromMilliseconds(MathF.Round(seconds * 1000f)));
}
