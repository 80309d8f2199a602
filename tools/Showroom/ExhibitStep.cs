namespace Korvalo.Showroom;

/// <summary>Leads an exhibit to its next state.</summary>
/// <param name="IsShown">Whether that is what one sees now, some frames later.</param>
public readonly record struct ExhibitStep(string Name, Action Act, Func<bool> IsShown);
