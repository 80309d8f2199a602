using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Shows what is left in the tank, in percent. Each tenth that goes is felt, and near the end every drop.</summary>
public sealed class InGameUI_FuelHuntChallenge : ChallengePanel<FuelHuntChallenge>
{
    /// <summary>From here on the rider has to worry.</summary>
    private const float Reserve = 0.3f;

    private float _fuelLast;

    public override LevelChallengeType Type => LevelChallengeType.FuelHunt;

    protected override void Begin(FuelHuntChallenge challenge)
    {
        GetElement.Init(0f, 1f, Type);
        _fuelLast = 1f;
        Follow(challenge);
    }

    protected override void Follow(FuelHuntChallenge challenge)
    {
        float fuel = MathF.Max(0f, challenge.CurrentTankFill);
        GetElement.SetSlider(fuel);
        GetElement.SetText((int)(fuel * 100f), 100);
        if (fuel > _fuelLast) GetElement.Win();
        else if (fuel < _fuelLast && (fuel < Reserve || (int)(fuel * 10f) < (int)(_fuelLast * 10f))) GetElement.Lose();
        _fuelLast = fuel;
    }
}
