namespace Korvalo.Forge.Budgets;

/// <summary>One line of the table of budgets.</summary>
/// <param name="What">What is measured.</param>
/// <param name="Limit">What it may cost, in words.</param>
/// <param name="Measured">What it costs today, in the same unit.</param>
public sealed record Budget(string What, string Limit, string Measured, bool IsKept)
{
    /// <summary>A figure that must stay at or below its limit.</summary>
    public static Budget AtMost(string what, double limit, double measured, string unit) =>
        new(what, $"{limit:0.##} {unit}", $"{measured:0.##} {unit}", measured <= limit);

    /// <summary>A figure that must stay at or above its limit.</summary>
    public static Budget AtLeast(string what, double limit, double measured, string unit) =>
        new(what, $"{limit:0.##} {unit}", $"{measured:0.##} {unit}", measured >= limit);
}
