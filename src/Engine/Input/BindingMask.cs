namespace Korvalo.Engine.Input;

/// <summary>Picks bindings by what they have in common; what is null doesn't matter.</summary>
public sealed record BindingMask
{
    public string? Group { get; init; }

    public string? Path { get; init; }

    public string? Name { get; init; }

    public string? Action { get; init; }

    public bool Matches(InputBinding binding) =>
        (Group is null || binding.IsIn(Group))
        && (Path is null || Path.Equals(binding.Path, StringComparison.OrdinalIgnoreCase))
        && (Name is null || Name.Equals(binding.Name, StringComparison.OrdinalIgnoreCase))
        && (Action is null || Action.Equals(binding.Action, StringComparison.OrdinalIgnoreCase));
}
