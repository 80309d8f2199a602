namespace Korvalo.Engine.UI;

/// <summary>What decides how many cells stand side by side.</summary>
public enum GridConstraint
{
    /// <summary>As many as there is room for.</summary>
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}
