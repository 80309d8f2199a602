/*
 * Shows two ways for things to appear: five cards that come one after another, and three missions
 * that are presented on a central stage before they move to their places at the top right. Open
 * builds both groups, joins each to its animation component on one canvas, and then names the
 * steps that call these components. MakeCard gives every card its own tweens, which the view
 * component starts; the missions have none and are moved by AnimateBetweenParents.
 */
using Korvalo.Engine.Animation;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>How several things appear: one after another in their places, or each large in the middle before it goes there.</summary>
public sealed class AppearancesExhibit : Exhibit
{
    private static readonly string[] Tasks = ["3 front flips", "2 back flips", "Wheelie for 40 m"];

    public override string Description => "Cards that appear one after another, and missions that are presented before the ride.";

    public override void Open(Host host)
    {
        UIElement[] cards = [.. Enumerable.Range(1, 5).Select(static i => MakeCard($"{i}"))];
        // Takes the animators in card order, with 0.05 s as the delay between appearances. Get
        // must find a TweenAnimator on each card, which MakeCard sees to.
        var view = new UIViewAnimationEnabler { NormalAnimators = [.. cards.Select(static card => card.Get<TweenAnimator>()!)], AnimationNormalAppearDelay = 0.05f };

        UIElement[] missions = [.. Tasks.Select(MakeMission)];
        // Places are 104 apart and 88 high, so the tops lie at 40, 144 and 248 with 16 free
        // between them.
        UIElement[] places = [.. Enumerable.Range(0, Tasks.Length).Select(static i => new UIElement { Place = Place.TopRight(40f, 40f + i * 104f, 470f, 88f) })];
        UIElement[] grounds = [.. Tasks.Select(static _ => new Shape(Surfaces.Dim) { Place = Place.Fill(), IsTouchTarget = false, IsActiveItself = false })];
        for (int i = 0; i < missions.Length; i++) places[i].Children.Add(missions[i]);
        var stage = new UIElement("stage") { Place = Place.Centre(470f, 88f, up: 60f) };
        var title = new Label("Missions", TextStyles.Big) { Place = Place.Centre(up: 260f), Alpha = 0f };
        var skip = new Button("Skip") { Place = Place.BottomRight(0f, 0f), Size = ButtonSize.RightRail };
        // The four arrays run in parallel: index i stands for the same mission in each, so they
        // need equal lengths. The start parent is the one shared stage, repeated for each mission.
        var show = new AnimateBetweenParents
        {
            animationStartParents = [.. missions.Select(_ => stage)],
            animationEndParents = places,
            transformsToMove = missions,
            animationBgs = grounds,
            cancelAnimationButton = skip,
            titleCg = title,
        };
        host.World.Scenes.Create("appearances").Add(new Canvas("appearances")
        {
            Components = { view, show },
            Children = { new SampleLand(), new UIElement { Place = Place.BottomLeft(60f, 60f), Layout = new RowLayout(24f), Children = { cards } }, grounds, places, stage, title, skip },
        });
        Step("hide", view.Hide);
        Step("appear", view.Trigger);
        Step("present", show.RunAnimation);
        // Changes nothing, so a presentation that the step before has started is left to go on.
        Step("next", static () => { });
        Step("skip", show.SkipAnimation);
    }

    private static Shape MakeCard(string text)
    {
        var card = new Shape(Surfaces.Panel) { BestSize = new(200f, 260f), Children = { new Label(text, TextStyles.Big) { Place = Place.Centre() } } };
        // Hiding takes 0.13 s against 0.22 s for appearing, and runs the same values backwards.
        card.Components.Add(new TweenAnimator { sequences = [Make(TweenAnimator.Type.Appear, 0f, 1f, 0.22f), Make(TweenAnimator.Type.Hide, 1f, 0f, 0.13f)] });
        return card;

        // Builds a fade and a second tween over the same time. The second maps 0 to 0.8 and 1 to
        // 1, so a card appears from 0.8 to 1 and hides from 1 to 0.8.
        TweenAnimator.Sequence Make(TweenAnimator.Type type, float from, float to, float seconds) => new()
        {
            type = type,
            steps =
            {
                new() { target = card, data = new TweenAnimationData { tweenType = TweenAnimationData.TweenType.Fade, easeType = EaseType.easeOutCubic, from = from, to = to, duration = seconds } },
                new() { target = card, data = new TweenAnimationData { from = 0.8f + 0.2f * from, to = 0.8f + 0.2f * to, duration = seconds } },
            },
        };
    }

    private static UIElement MakeMission(string text) => new Shape(Surfaces.Chip)
    {
        Place = Place.Fill(),
        Children = { new IconImage("Flip", 52f) { Place = Place.Left(24f), Colour = Palette.Sun }, new Label(text, TextStyles.Body) { Place = Place.Left(96f) } },
    };
}
