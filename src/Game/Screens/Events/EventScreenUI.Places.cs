using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Events;

/// <content>Where all of it stands: the ladder climbs to the prize, which has the right half, or on a phone held upright the upper one.</content>
internal sealed partial class EventScreenUI
{
    private static readonly TextStyle Shout = TextStyles.Hero with { ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.6f), Wraps = false };
    private static readonly TextStyle EventName = Shout with { Size = 124f, Spacing = -0.045f, LeastSize = 64f };
    private static readonly TextStyle Figures = Shout with { Size = 80f, HasEvenFigures = true, ShadowDrop = 5f };
    private static readonly TextStyle PrizeName = Shout with { Size = 64f, ShadowDrop = 5f, LeastSize = 40f, Alignment = TextAlignment.Right };

    private const float FirstStepHeight = 234f;

    private readonly EventGround _ground = new();

    private void Arrange()
    {
        Vector2 size = Rect.Size;
        if (size.Y > size.X) ArrangeUpright(size);
        else ArrangeWide(size);
    }

    private void ArrangeWide(Vector2 size)
    {
        // On 4:3 the prize and its name come down half of what there is more, towards the ladder.
        float down = (size.Y - 1080f) * 0.5f;
        (_ground.RingPlace, _ground.RingRadius) = (new Vector2(549f, 288f + down), 615f);
        grandPrizeWorldImage.Place = Place.TopRight(130f, 214f + down, 820f, 640f);
        PlaceLadder(size.X - 830f);
        eventNameText.Place = Place.TopLeft(60f, 38f, size.X - 1100f, 124f);
        timeLeftText.Place = Place.TopLeft(62f, 172f);
        eventLiveParent.Place = Place.TopLeft(58f, 252f, null, 84f);
        winsCountText.Place = Place.TopLeft(62f, 372f);
        grandPrizeText.Place = Place.TopRight(60f, 136f + down, 760f, 76f);
        eventCompleteParent.Place = Place.TopRight(60f, 232f + down, 96f, 88f);
        _prizeNotes.Place = Place.TopRight(60f, 232f + down, null, 66f);
    }

    /// <summary>Its steps climb about its middle. The first one always stands as high above the tabs.</summary>
    private void PlaceLadder(float width)
    {
        float climb = LadderLook.Night.Rise / (LadderLook.Night.Width + LadderLook.Night.Gap);
        rewardLadderOSVController.Place = Place.BottomLeft(0f, 0f, width, 2f * (FirstStepHeight + climb * width * 0.5f));
    }

    private void ArrangeUpright(Vector2 size)
    {
        float room = size.Y - 1280f;
        (_ground.RingPlace, _ground.RingRadius) = (new Vector2(size.X * 0.5f, 520f + room * 0.5f), MathF.Min(500f, room * 0.5f + 50f));
        grandPrizeWorldImage.Place = Place.Top(520f, 900f, room);
        PlaceLadder(size.X);
        eventNameText.Place = Place.TopLeft(60f, 116f, size.X - 120f, 124f);
        timeLeftText.Place = Place.TopLeft(62f, 250f);
        eventLiveParent.Place = Place.TopLeft(58f, 322f, null, 84f);
        winsCountText.Place = Place.TopRight(60f, 232f);
        grandPrizeText.Place = Place.TopRight(60f, 402f, size.X - 120f, 76f);
        eventCompleteParent.Place = Place.TopLeft(60f, 440f, 96f, 88f);
        _prizeNotes.Place = Place.TopRight(60f, 486f, null, 66f);
    }
}
