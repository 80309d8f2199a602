namespace Korvalo.Engine.Input;

/// <summary>A named way to play, with the group of bindings that belongs to it.</summary>
public sealed record ControlScheme(string Name, string BindingGroup);
