/*
 * Reads an action set's definition from JSON and builds its maps with their actions.
 * InputActionSet calls Read once, then Build on each map entry. Broken JSON and bindings to
 * unknown actions both surface as FormatException, so callers needn't know the JSON library.
 */
using Newtonsoft.Json;

namespace Korvalo.Engine.Input;

/// <summary>The definition of an action set as it stands in JSON.</summary>
internal sealed class InputActionFile
{
    public string Name { get; init; } = "";

    /// <summary>
    /// A property missing from the JSON keeps its default, so a definition without maps yields an
    /// empty list.
    /// </summary>
    public List<MapEntry> Maps { get; init; } = [];

    public List<SchemeEntry> ControlSchemes { get; init; } = [];

    public static InputActionFile Read(string json)
    {
        try
        {
            // Empty text deserialises to null rather than throwing, hence the separate error.
            return JsonConvert.DeserializeObject<InputActionFile>(json)
                ?? throw new FormatException("The definition of the input actions is empty.");
        }
        catch (JsonException exception)
        {
            throw new FormatException($"The definition of the input actions can't be read: {exception.Message}", exception);
        }
    }

    internal sealed class SchemeEntry
    {
        public string Name { get; init; } = "";

        public string BindingGroup { get; init; } = "";
    }

    internal sealed class ActionEntry
    {
        public string Name { get; init; } = "";

        public string Id { get; init; } = "";

        /// <summary>
        /// Value when the definition leaves it out, being the first member of the enum.
        /// </summary>
        public InputActionKind Type { get; init; }

        public string? ExpectedControlType { get; init; }
    }

    internal sealed class MapEntry
    {
        public string Name { get; init; } = "";

        public string Id { get; init; } = "";

        public List<ActionEntry> Actions { get; init; } = [];

        public List<InputBinding> Bindings { get; init; } = [];

        public InputActionMap Build(InputActionSet set, InputSystem input)
        {
            // Without this check such a binding would silently do nothing, since bindings are
            // handed out by action name below. Case counts: "jump" doesn't find "Jump".
            if (Bindings.Find(binding => !Actions.Exists(action => action.Name == binding.Action)) is { } lost)
                throw new FormatException($"Binding \"{lost.Path}\" of map \"{Name}\" belongs to the unknown action \"{lost.Action}\".");

            // The map has to exist before its actions, whose constructor already resolves controls
            // through it.
            var map = new InputActionMap(set, Name, Id, Bindings);
            foreach (ActionEntry entry in Actions)
            {
                // FindAll keeps the order of the definition, which InputAction relies on to join
                // parts to the composite before them.
                List<InputBinding> bindings = Bindings.FindAll(binding => binding.Action == entry.Name);
                map.Add(new InputAction(input, entry.Name, entry.Type, bindings, map)
                {
                    Id = entry.Id,
                    ExpectedControl = entry.ExpectedControlType ?? "",
                });
            }

            return map;
        }
    }
}
