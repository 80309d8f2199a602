/*
 * Draws one step of the league ladder and moves its number when the player climbs or falls. Show
 * fills the element from an entry and from its Index, while ChooseColours and UpdateCP ask the
 * LeagueController for the state of that same Index. SetAnimation starts a tween on the number and
 * keeps its id in _move. StopMoving cancels that tween and puts the number back, before a new
 * animation, on a new Show and when the element is disabled.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Screens.Rewards;
using static Korvalo.Game.Online.League.LeagueController;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>A step of the league: a pillar in the colour of its division, until the player has climbed it.</summary>
internal sealed class LeagueStepElement : RewardLadderElement
{
    private const float WinSeconds = 0.5f;
    private const float LoseSeconds = 0.4f;
    private const float Swelling = 0.35f;
    private const float Shaking = 9f;

    private static readonly Colour FlagOnDone = Colour.FromHex("#7A2A05");

    /// <summary>
    /// Read once, after the base constructor has placed the number. Each shake is an offset from
    /// here and not from where the number is now, so offsets can't add up.
    /// </summary>
    private readonly Vector2 _numberPlace;
    private readonly Action<float> _swell;
    private readonly Action<float> _shake;
    private int? _move;

    public LeagueStepElement()
        : base(LadderLook.Land)
    {
        _numberPlace = Number.Rect.AnchoredPosition;
        // Half a sine wave: the scale goes from 1 up to 1.35 at way 0.5 and back to 1.
        _swell = way => Number.Rect.LocalScale = new Vector3(new Vector2(1f + Swelling * MathF.Sin(MathF.PI * way)), 1f);
        // Three full swings that fade out: at way 1/12 the number is 8.25 to the right, and at way
        // 1 it is back in its place.
        _shake = way => Number.Rect.AnchoredPosition = _numberPlace + new Vector2(Shaking * MathF.Sin(way * 6f * MathF.PI) * (1f - way), 0f);
    }

    private static LeagueController League => LeagueController.Instance!;

    /// <summary>Shows that the player has come up from here, or down to here.</summary>
    public void SetAnimation(TweenAnimator.Type type)
    {
        StopMoving();
        if (!IsActive) return;
        if (type == TweenAnimator.Type.Win) _move = World!.Tweens.Run(0f, 1f, WinSeconds, _swell).InRealTime().Id;
        else if (type == TweenAnimator.Type.Lose) _move = World!.Tweens.Run(0f, 1f, LoseSeconds, _shake).InRealTime().Id;
    }

    protected override void Show(RewardStepData entry)
    {
        base.Show(entry);
        StopMoving();
        Reward.IsActiveItself = entry.Rewards.Length > 0;
        // More wins than steps count as the last one: with 50 steps and 53 wins, current is 49.
        int current = Math.Min(League.GetLeagueSaveData.CurrentWins, League.leagueData.GetTotalStepsCount() - 1);
        IsTopFree = Index == current || Index == current + 1;
        if (Index >= League.leagueData.GetTotalStepsCount() - 1) Number.Text = $"+{League.GetWinDifferenceFromLegend()}";
    }

    protected override ColorParameters ChooseColours(RewardStepData entry)
    {
        switch (League.GetStepState(Index))
        {
            case LeagueStepState.Current:
                return ColorParameters.Current;
            case LeagueStepState.Completed:
                return ColorParameters.Completed;
            default:
                // A step that is neither current nor completed takes its colours from the division
                // that its Index falls into.
                LeagueDivision division = League.leagueData.leagueDivisions[League.leagueData.GetDivisionIndex(Index)];
                return ColorParameters.Of(division.GradientColor, division.TextColor);
        }
    }

    /// <summary>All of them can be seen from afar: a safe place is worth a race more.</summary>
    protected override void UpdateCP(RewardStepData entry) =>
        ShowFlag(League.IsCheckpoint(Index), League.GetStepState(Index) switch
        {
            LeagueStepState.Locked => Palette.Green,
            LeagueStepState.Current => Palette.Go,
            _ => FlagOnDone,
        });

    protected override void OnDisabled() => StopMoving();

    private void StopMoving()
    {
        // A cancelled tween may have stopped halfway, so scale and place are reset by hand.
        World?.Tweens.Cancel(_move);
        Number.Rect.LocalScale = Vector3.One;
        Number.Rect.AnchoredPosition = _numberPlace;
    }
}
