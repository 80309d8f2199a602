namespace Korvalo.Game.Screens.Framework;

/// <summary>A question or a message to the player, with up to three buttons.</summary>
public partial class Confirmable
{
    public string Title { get; private set; } = "Are you sure?";

    public string Description { get; private set; } = "";

    public ButtonArgs? RightBArgs { get; private set; } = new("Yes");

    public ButtonArgs? LeftBArgs { get; private set; } = new("No");

    public ButtonArgs? MiddleBArgs { get; private set; }

    public Action? RightBCallback { get; private set; }

    public Action? LeftBCallback { get; private set; }

    public Action? MiddleBCallback { get; private set; }

    /// <summary>For whoever closes it without pressing a button.</summary>
    public Action? CloseBCallback { get; private set; }
}
