using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using static Korvalo.Game.Data.Rewards.RewardStepData;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A step of a ladder as a pillar with its reward on top. What it gives is taken as it is.</summary>
public sealed partial class RewardLadderElement : LadderStep
{
    public const float Width = 172f;

    /// <summary>It reaches below any screen.</summary>
    private const float Depth = 1000f;

    /// <summary>Of the light edge on top.</summary>
    private const float EdgeHeight = 16f;

    /// <summary>A card of a ladder as small as the pillar wants it.</summary>
    private const float CardScale = 0.546f;

    private static readonly TextStyle Number = TextStyles.Head with { Size = 62f, Weight = 900, Spacing = -0.04f, Alignment = TextAlignment.Centre, HasEvenFigures = true };

    private readonly Shape _pillar = MakePart(Depth);
    private readonly Shape _edge = MakePart(EdgeHeight);
    private readonly Label _number = new("", Number) { Place = Place.Centre(158f, 62f, right: -8f, up: -66f) };
    private readonly IconImage _checkpoint = new("Checkpoint", 58f) { Place = Place.Centre(58f, 58f, right: -18f, up: -138f) };

    public RewardLadderElement()
        : base(new RewardElement(pictureShare: 1.02f, amountSize: 60f) { IsOnPillar = true, Place = Place.Centre(216f, 190f, up: 64f) }, Width, 0f)
    {
        Reward.Rect.LocalScale = new Vector3(CardScale, CardScale, 1f);
        Body.Children.Add([_pillar, _edge, Reward, _number, _checkpoint]);
    }

    protected override void Show(RewardStepData entry)
    {
        Reward.SetContent(Index, entry, multiplier: 1f);
        ColorParameters look = entry.IsSelected(Index) ? ColorParameters.Current
            : entry.GetRewardStatus(Index) != ElementStatus.Locked ? ColorParameters.Completed
            : IsInNextDivision(entry) ? ColorParameters.NextDivision
            : ColorParameters.Locked;
        _pillar.Style = _pillar.Style with { Top = look.Top, Bottom = look.Bottom };
        _edge.Style = _edge.Style with { Fill = look.Edge };
        _number.Colour = look.Number;
        _number.Text = $"{Index + 1}";
        UpdateCP(entry);
    }

    private bool IsInNextDivision(RewardStepData entry) =>
        entry is LeagueStep && LeagueController.Instance is { leagueData: var league, GetLeagueSaveData: var season } && league.GetDivisionIndex(Index) > league.GetRank(season.CurrentWins);

    private static Shape MakePart(float height) => new(Surfaces.Plain(Colour.White, 0f) with { Lean = Surfaces.Lean, Corners = new Vector4(14f, 14f, 0f, 0f) })
    {
        // It leans about its middle, and its upper end stands in its place.
        Place = Place.Centre(Width, height, right: -0.5f * height * MathF.Tan(float.DegreesToRadians(Surfaces.Lean)), up: -0.5f * height),
        IsTouchTarget = false,
    };

    /// <summary>Where only the one counts that was reached last, others are not shown at all.</summary>
    private void UpdateCP(RewardStepData entry)
    {
        bool isActive = entry.GetIsCheckpointActive(Index);
        _checkpoint.IsActiveItself = entry.EnableCheckpointMarker(Index) && (isActive || !entry.UseCgForCheckpoint());
        _checkpoint.Colour = isActive ? Palette.Go : Palette.Mist;
    }
}
