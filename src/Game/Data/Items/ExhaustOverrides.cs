namespace Korvalo.Game.Data.Items;

/// <summary>The exhaust effects of a skin.</summary>
public sealed class ExhaustOverrides
{
    /// <summary>When the gas is pressed.</summary>
    public ExhaustEffectOverride press = new();

    public ExhaustEffectOverride constant = new();

    /// <summary>While the gas is held.</summary>
    public ExhaustEffectOverride gasDown = new();

    public ExhaustEffectOverride Press => press;

    public ExhaustEffectOverride Constant => constant;

    public ExhaustEffectOverride GasDown => gasDown;
}
