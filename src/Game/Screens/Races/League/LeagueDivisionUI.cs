using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Online.League;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>Says over its first step which division begins there. It is dull until the player has reached it.</summary>
internal sealed class LeagueDivisionUI : Shape
{
    /// <summary>Seconds until a division that was just reached shows its colours.</summary>
    public const float RevealDelay = 2f;

    private const float RevealSeconds = 0.5f;
    private const float BadgeSize = 120f;

    /// <summary>Letters on the division's colour are much darker than that.</summary>
    private const float InkShare = 0.26f;

    private static readonly ShapeStyle Plate = Surfaces.Plate with { Corners = new Vector4(14f) };
    private static readonly TextStyle Lettering = TextStyles.Title with { Size = 46f, Weight = 900, Spacing = -0.03f, Wraps = false };

    private readonly LeagueDivision ownDivision;
    private readonly IconImage rankImage;
    private readonly Label nameText;
    private readonly Action<float> _blend;
    private int? animateId;

    public LeagueDivisionUI(LeagueDivision division)
        : base(Plate)
    {
        ownDivision = division;
        rankImage = new IconImage(division.RankSprite, BadgeSize) { Place = Place.Left(-38f, BadgeSize, BadgeSize), IgnoresLayout = true };
        nameText = new Label(division.Name, Lettering);
        _blend = Blend;
        (IsTouchTarget, Layout) = (false, new RowLayout { Padding = new Insets(92f, 14f, 34f, 14f), Alignment = Spot.Centre });
        Children.Add([nameText, rankImage]);
    }

    /// <summary>Shows whether the player has come so far.</summary>
    public void SetIsReached(bool isReached)
    {
        World?.Tweens.Cancel(animateId);
        Blend(isReached ? 1f : 0f);
    }

    /// <summary>The player has just reached it.</summary>
    public void AnimateColorChange()
    {
        SetIsReached(isReached: false);
        animateId = World!.Tweens.Run(0f, 1f, RevealSeconds, _blend).After(RevealDelay).InRealTime().Id;
    }

    protected override void OnDisabled() => World?.Tweens.Cancel(animateId, completes: true);

    private void Blend(float share)
    {
        Colour own = ownDivision.GradientColor, dull = GameData.Instance?.UIColors.GetDisabledColor(own) ?? own;
        var colour = Colour.Lerp(dull, own, share);
        Style = Plate with { Top = colour, Bottom = colour.Brighten(0.82f) };
        nameText.Colour = Colour.Lerp(ownDivision.TextColor, own.Brighten(InkShare), share);
        rankImage.Colour = Colour.Lerp(Palette.Mist, Colour.White, share);
    }
}
