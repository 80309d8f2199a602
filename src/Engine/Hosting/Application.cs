using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.Hosting;

/// <summary>
/// The program as the system treats it: shown, set aside or ended, with a clipboard and a screen.
/// This one has no window, as in tests; a host puts its own in place.
/// </summary>
public class Application
{
    /// <summary>The player has turned to something else and doesn't see the game, which stands still meanwhile.</summary>
    public event Action? Paused;

    public event Action? Resumed;

    public event Action? FocusLost;

    public event Action? FocusGained;

    /// <summary>The program is about to end. Nothing has been disabled or destroyed yet.</summary>
    public event Action? Quitting;

    public Screen Screen { get; } = new();

    public bool IsPaused { get; private set; }

    public bool IsFocused { get; private set; } = true;

    public bool IsQuitting { get; private set; }

    /// <summary>True in builds for developers, which may show more than players should see.</summary>
    public bool IsDevelopmentBuild { get; init; } =
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>The link that the program was opened with, or nothing.</summary>
    public string LaunchLink { get; init; } = "";

    /// <summary>Frames a second that the game aims for.</summary>
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Two letters for the player's country, such as "GB", or nothing if the system doesn't tell.</summary>
    public virtual string RegionCode => "";

    public virtual string Clipboard { get; set; } = "";

    public virtual bool IsFullScreen { get; set; }

    public virtual CursorShape Cursor { get; set; }

    /// <summary>A link that begins a letter.</summary>
    /// <param name="address">Empty if the player is to choose one.</param>
    public static string MakeLetterLink(string address, string subject, string body) =>
        $"mailto:{address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";

    /// <summary>Opens a web page or a letter outside the game. False if that can't be done.</summary>
    public bool OpenLink(string address)
    {
        bool isSafe = Uri.TryCreate(address, UriKind.Absolute, out Uri? link) && link.Scheme is "https" or "http" or "mailto";
        if (isSafe) return Open(link!);
        Log.Warning($"\"{address}\" is no link to a page and was not opened.");
        return false;
    }

    /// <summary>Lets the player choose a folder in a window of the system.</summary>
    /// <param name="start">Where that begins; empty if it doesn't matter.</param>
    /// <param name="onAnswer">Told the folder in a later frame: an empty text if the player has changed his mind, nothing if there is no such window.</param>
    public virtual void ChooseFolder(string start, Action<string?> onAnswer) => onAnswer(null);

    /// <summary>Hands a text over to whatever the player wants to send it with. False where the system doesn't ask that, as on desktops.</summary>
    public virtual bool Share(string title, string text) => false;

    /// <summary>From now on typed text arrives as such; a phone shows its keyboard.</summary>
    /// <param name="area">Where the text stands on the screen, so that nothing is laid over it.</param>
    public virtual void StartTextInput(Rectangle area)
    {
    }

    public virtual void StopTextInput()
    {
    }

    /// <summary>Ends the program after this frame.</summary>
    public void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Callbacks.Raise(Quitting);
    }

    /// <summary>Tells it whether keys go to the game. A host does so in each frame.</summary>
    public void SetFocused(bool isFocused)
    {
        if (IsFocused == isFocused) return;
        IsFocused = isFocused;
        Callbacks.Raise(isFocused ? FocusGained : FocusLost);
    }

    protected virtual bool Open(Uri link) => false;

    internal void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused) return;
        IsPaused = isPaused;
        Callbacks.Raise(isPaused ? Paused : Resumed);
    }
}
