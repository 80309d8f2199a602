/*
 * Sums up the first round on a closing page and keeps a celebration going while it is open. Make
 * adds up stars, money boxes and best times, starts the celebration scene and hands back the slab
 * with its buttons. OnFrame repeats the confetti, and Exit ends both. They share _confetti: Make
 * sets it, Exit clears it, and OnFrame rests while it is null.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page behind the finish of the last level: thanks, and what the whole way has brought. The rider still cheers beside it.</summary>
public sealed class InGameUI_Ending : InGameUI_Result
{
    /// <summary>Seconds from one shower of confetti to the next.</summary>
    private const float ShowerGap = 2.6f;

    /// <summary>Seconds that only tracks without a time add up to: players can skip some.</summary>
    private const float NoTime = 100000f;

    private static readonly TimerFormatter_DynamicMmSsAndThreeDecimal Times = new();
    private static readonly TextStyle Words = TextStyles.Title with { Wraps = false };

    private ParticleImage? _confetti;
    private float _untilShower;

    public override void Exit()
    {
        // Init calls this too, before the page was ever entered, so it has to work with no
        // confetti made.
        _confetti = null;
        InGameUIController.Celebrate(false);
        base.Exit();
    }

    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        LevelDataManager levels = LevelDataManager.Instance!;
        // Levels marked missing and IDs from the second round's offset upwards stay out, so every
        // total below speaks of the first round alone.
        List<LevelData> ridden = levels.NormalLevels.FindAll(static level => !level.IsMissing && level.ID < LevelDataManager.SecondRoundLevelIndexOffset);
        int stars = ridden.Sum(level => levels.GetStarsFromLevel(level.ID));
        // Three stars are the most per level: 20 levels with 57 stars leave 3 missing. Money boxes
        // don't count towards it.
        int missing = 3 * ridden.Count - stars;
        int boxes = ridden.Sum(static level => level.NumberOfSecretCollectibles);
        int found = ridden.Sum(static level => SecretCollectibleManager.GetAmountOfSecretCollectiblesCollectedInLevel(level.ID));
        float time = ridden.Sum(level => levels.GetBestLevelTime(level.ID));

        // The first round has opened it, with this very ride at the latest.
        int secondRound = LevelController.Instance is { IsSecondRoundLevel: false } run && PlayerPrefsHelper.HasSecondRoundAccess ? levels.GetNextMainLevelIDfromID(run.LevelID) : -1;

        // The stopwatch row sits at 680, so with a time the closing words move down to 790 and the
        // second round's row to 860. Without one they stand at 700 and 770.
        float below = time < NoTime ? 790f : 700f;

        InGameUIController.Celebrate(true);

        // It springs up beside the rider.
        _confetti = new ParticleImage(World.Assets.Load<Template>("effects/confetti.json")) { Place = Place.BottomRight(420f, 150f, 0f, 0f), UnitsPerMetre = 150f };
        // At zero the first OnFrame already plays a shower; the next follows after ShowerGap.
        _untilShower = 0f;
        var news = new SlabPage(1010f, "ending", WonView.WinnerShare) { View = { Children = { _confetti } } };
        news.Slab.Children.Add(
        [
            new Label("The last finish lies behind you", Words) { Place = Place.TopLeft(88f, 56f), Colour = Palette.Mist },
            new Label("Thank you\nfor riding!", TextStyles.Hero with { Wraps = false }) { Place = Place.TopLeft(80f, 140f) },
            MakeRow("Star", $"{stars}/{3 * ridden.Count} stars", 500f),
            MakeRow("MoneyBox", $"{found}/{boxes} money boxes", 590f),
            new Label(missing > 0 ? "The rest is still out there." : "Nobody rides them better.", TextStyles.Body) { Place = Place.TopLeft(88f, below, 860f), Colour = Palette.Mist },
        ]);
        if (secondRound >= 0) news.Slab.Children.Add(MakeRow("Flip", "Second round open, with tricks", below + 70f));
        if (time < NoTime) news.Slab.Children.Add(MakeRow("Stopwatch", $"{Times.Format(time)} for all tracks", 680f));
        // Order decides the corner, and null hides a button. Continue, in the last place, rides on
        // only if a second round level was found; otherwise it leads to the menu.
        return (news, [null, null, new("Levels", controller.OpenLevelSelection), new("Continue", secondRound >= 0 ? () => controller.RideOn(secondRound) : controller.OnMenuButtonClicked)]);
    }

    protected override void OnFrame()
    {
        // The null test comes first, so the countdown only runs while there is confetti to play.
        if (_confetti is null || (_untilShower -= World.Clock.FrameTime) > 0f) return;
        _untilShower = ShowerGap;
        _confetti.Play();
    }

    private static UIElement MakeRow(string icon, string text, float top) => new("row")
    {
        Place = Place.TopLeft(88f, top, null, 64f),
        Layout = new RowLayout(24f),
        Children = { new IconImage(icon, 56f) { Colour = Palette.Sun }, new Label(text, Words) },
    };
}
