using System.Globalization;

namespace Korvalo.Game.Roads.Extending;

/// <summary>What building a run has to tell. Other threads write it down, and the run's owner reads it when they are done.</summary>
internal sealed class RunNotes
{
    /// <summary>For the log.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>For the developers' log.</summary>
    public List<string> Warnings { get; } = [];

    public List<(MeshExtender.Axis Axis, AxialCuts Cuts, string Seam, TileStats Stats)> Axes { get; } = [];

    public string Noise { get; set; } = "Off.";

    public string Spline { get; set; } = "Off.";

    public string Simplifier { get; set; } = "Off.";

    public string Collider { get; set; } = "None.";

    /// <summary>One line for each step.</summary>
    public override string ToString()
    {
        string passes = Axes.Count == 1 ? "1 pass." : $"{Axes.Count} passes, X to Y to Z.";
        IEnumerable<string> axes = Axes.Select(static pass => string.Create(CultureInfo.InvariantCulture,
            $"{pass.Axis}: {pass.Stats.Copies} copies of {pass.Stats.Period:0.###}, {pass.Stats.Span:0.###} in all; {pass.Stats.SectionReport}; {pass.Seam}"));
        return string.Join('\n', [passes, .. axes, $"Noise: {Noise}", $"Spline: {Spline}", $"Simplifier: {Simplifier}", $"Collider: {Collider}"]);
    }
}
