using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using static Korvalo.Game.Data.Rewards.RewardStepData;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A step of a ladder as a pillar with its reward on top.</summary>
public class RewardLadderElement : LadderStep
{
    /// <summary>It reaches below any screen.</summary>
    private const float Depth = 1000f;

    /// <summary>Of the light edge on top.</summary>
    private const float EdgeHeight = 16f;

    /// <summary>A card of a ladder as small as the pillar wants it.</summary>
    private const float CardScale = 0.546f;

    /// <summary>From the top of the pillar to the middle of the card on it.</summary>
    private const float CardHeight = 64f;

    /// <summary>The same where the card hangs below the number, a little smaller.</summary>
    private const float LowCardHeight = -160f;

    private const float LowCardScale = 0.49f;

    private const float FlagHeight = -138f;

    private static readonly Vector2 CornerOfCard = new(-54f, 50f);

    private static readonly TextStyle Figures = TextStyles.Head with { Weight = 900, Spacing = -0.04f, Alignment = TextAlignment.Centre, HasEvenFigures = true };

    private readonly LadderLook _look;
    private readonly Shape _pillar;
    private readonly Shape _edge;
    private readonly Label _number;
    private readonly IconImage _checkpoint = new("Checkpoint", 58f) { Place = Place.Centre(58f, 58f, right: -18f, up: FlagHeight) };

    public RewardLadderElement(LadderLook look)
        : base(new RewardElement(pictureShare: 1.02f, amountSize: 60f) { IsOnPillar = true, Place = Place.Centre(216f, 190f, up: CardHeight) }, look.Width, 0f)
    {
        _look = look;
        _pillar = MakePart(look.Width, Depth);
        _edge = MakePart(look.Width, EdgeHeight);
        float number = look.NumberSize;
        _number = new Label("", Figures with { Size = number }) { Place = Place.Centre(look.Width - 14f, number, right: -8f, up: -EdgeHeight - 19f - number * 0.5f) };
        Reward.Rect.LocalScale = new Vector3(CardScale, CardScale, 1f);
        Body.Children.Add([_pillar, _edge, Reward, _number, _checkpoint]);
    }

    /// <summary>What stands on the pillar.</summary>
    protected Label Number => _number;

    /// <summary>Leaves the top of the pillar free for somebody who stands there.</summary>
    protected bool IsTopFree
    {
        set
        {
            float size = value ? LowCardScale : CardScale;
            Reward.Rect.LocalScale = new Vector3(size, size, 1f);
            Reward.Rect.AnchoredPosition = Slide(value ? LowCardHeight : CardHeight);
            _checkpoint.Rect.AnchoredPosition = value ? Slide(LowCardHeight) + CornerOfCard : Slide(FlagHeight);
        }
    }

    /// <summary>Above the card, which is larger on the player's step.</summary>
    public override float Top => 130f;

    protected override void Show(RewardStepData entry)
    {
        Reward.SetContent(Index, entry, multiplier: 1f);
        ColorParameters colours = ChooseColours(entry);
        _pillar.Style = _pillar.Style with { Top = colours.Top, Bottom = colours.Bottom };
        _edge.Style = _edge.Style with { Fill = colours.Edge };
        _number.Colour = colours.Number;
        _number.Text = $"{Index + 1}";
        UpdateCP(entry);
    }

    protected virtual ColorParameters ChooseColours(RewardStepData entry) => entry.IsSelected(Index) ? ColorParameters.Current
        : entry.GetRewardStatus(Index) != ElementStatus.Locked ? ColorParameters.Completed
        : new ColorParameters(_look.Top, _look.Bottom, _look.Edge, _look.Number);

    /// <summary>Where only the one counts that was reached last, others are not shown at all.</summary>
    protected virtual void UpdateCP(RewardStepData entry)
    {
        bool isActive = entry.GetIsCheckpointActive(Index);
        ShowFlag(entry.EnableCheckpointMarker(Index) && (isActive || !entry.UseCgForCheckpoint()), isActive ? Palette.Go : Palette.Mist);
    }

    protected void ShowFlag(bool isShown, Colour colour) => (_checkpoint.IsActiveItself, _checkpoint.Colour) = (isShown, colour);

    /// <summary>What stands lower stands further to the left, as the pillar leans.</summary>
    private static Vector2 Slide(float up) => new(up < 0f ? up * MathF.Tan(float.DegreesToRadians(Surfaces.Lean)) + 4f : 0f, up);

    private static Shape MakePart(float width, float height) => new(Surfaces.Plain(Colour.White, 0f) with { Lean = Surfaces.Lean, Corners = new Vector4(14f, 14f, 0f, 0f) })
    {
        // It leans about its middle, and its upper end stands in its place.
        Place = Place.Centre(width, height, right: -0.5f * height * MathF.Tan(float.DegreesToRadians(Surfaces.Lean)), up: -0.5f * height),
        IsTouchTarget = false,
    };

    /// <param name="Top">Of the pillar, down to the next colour.</param>
    protected sealed record ColorParameters(Colour Top, Colour Bottom, Colour Edge, Colour Number)
    {
        public static readonly ColorParameters Current = Make("#FFF3DC", "#E9C98F", "#FFFFFF", "#F4511E");
        public static readonly ColorParameters Completed = Make("#FFB52E", "#E8560F", "#FFD768", "#7A2A05");

        /// <summary>Still ahead, in a colour of its own.</summary>
        public static ColorParameters Of(Colour edge, Colour number) => new(edge.Brighten(0.6f), edge.Brighten(0.27f), edge, Colour.Lerp(edge, number, 0.55f));

        private static ColorParameters Make(string top, string bottom, string edge, string number) =>
            new(Colour.FromHex(top), Colour.FromHex(bottom), Colour.FromHex(edge), Colour.FromHex(number));
    }
}
