namespace Korvalo.Backend;

/// <param name="Address">The mail address that it goes to.</param>
public sealed record Letter(string Address, string Text);
