namespace Korvalo.Engine.Rendering;

/// <summary>How fog grows between its start and its end.</summary>
public enum FogCurve
{
    /// <summary>Quickly at first, then ever slower, as in real air.</summary>
    Soft,

    /// <summary>Evenly.</summary>
    Linear,
}
