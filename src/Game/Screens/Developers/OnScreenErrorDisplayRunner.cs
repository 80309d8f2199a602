/*
 * Draws recent errors as fading lines on a canvas of its own. Init creates the one runner, keeps
 * it in the scenes and restores the saved switch; Toggle flips and saves that switch. While
 * subscribed to LogService, the runner puts errors into activeErrors, and OnFrame ages them and
 * copies them onto a fixed set of labels. Init has to run before Toggle can have a runner to act
 * on.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <summary>For developers: shows each error over the game for some seconds.</summary>
public sealed class OnScreenErrorDisplayRunner : Component
{
    private const string Preference = "ShowErrorsOnScreen";
    private const int MAX_ERRORS = 8;
    private const float ERROR_DISPLAY_TIME = 10f;
    private const int MostLetters = 150;

    /// <summary>Over everything else.</summary>
    private const int SortingOrder = 1000;

    private const float LineHeight = 35f;
    private const float Top = 0.85f * 1080f;

    private static readonly TextStyle Words = TextStyles.Note with { OutlineWidth = 2f, Outline = Colour.Black, ReadsMarks = false, MostLines = 1 };

    private static OnScreenErrorDisplayRunner? instance;

    private readonly List<ErrorDisplayEntry> activeErrors = [];
    private readonly Label[] _lines = new Label[MAX_ERRORS];
    private readonly Canvas _canvas = new("errors") { SortingOrder = SortingOrder, IsActiveItself = false };
    /// <summary>
    /// Guards against a double subscription, which would list each error twice.
    /// </summary>
    private bool isSubscribed;

    public static new bool IsEnabled { get; private set; }

    /// <summary>Oldest first.</summary>
    internal static IReadOnlyList<ErrorDisplayEntry> Shown => instance?.activeErrors ?? [];

    /// <summary>Begins where an earlier run had it switched on.</summary>
    public static void Init()
    {
        if (instance is not null) return;
        instance = new OnScreenErrorDisplayRunner();
        GameWorld.Current.Scenes.Keep(new SceneObject("~OnScreenErrorDisplayRunner") { Components = { instance } });
        IsEnabled = GameWorld.Current.Preferences.GetInteger(Preference) == 1;
        if (IsEnabled) instance.Subscribe();
    }

    public static void Toggle()
    {
        IsEnabled = !IsEnabled;
        GameWorld.Current.Preferences.Set(Preference, IsEnabled ? 1 : 0);
        if (IsEnabled) instance?.Subscribe();
        else instance?.Unsubscribe();
    }

    protected override void OnWake()
    {
        // The labels are made once and reused. Their last argument runs from 162 for the first
        // (1080 - 918) to 407 for the eighth, in steps of 35.
        for (int i = 0; i < MAX_ERRORS; i++) _lines[i] = new Label("", Words) { Place = Place.AlongTop(LineHeight, 10f, 1080f - Top + i * LineHeight) };
        var box = new LayoutBox { IsTouchable = false };
        box.Children.Add([.. _lines]);
        _canvas.Children.Add(box);
        Object.Children.Add(_canvas);
    }

    protected override void OnFrame()
    {
        if (activeErrors.Count == 0) return;
        // Runs backwards because RemoveAt shifts the later entries down, and a forward loop would
        // skip one.
        for (int i = activeErrors.Count - 1; i >= 0; i--)
        {
            activeErrors[i].timeRemaining -= World.Clock.UnscaledFrameTime;
            if (activeErrors[i].timeRemaining <= 0f) activeErrors.RemoveAt(i);
        }

        // Also runs in the frame in which the last error expires, and so hides the canvas before
        // the early return above takes over.
        Show();
    }

    protected override void OnDestroyed()
    {
        Unsubscribe();
        // Only the registered runner resets the static state. The preference is left alone, so a
        // later Init finds the saved choice.
        if (instance == this) (instance, IsEnabled) = (null, false);
    }

    private void Subscribe()
    {
        if (isSubscribed) return;
        isSubscribed = true;
        LogService.OnErrorLogged += OnErrorLogged;
    }

    private void Unsubscribe()
    {
        if (isSubscribed) LogService.OnErrorLogged -= OnErrorLogged;
        isSubscribed = false;
        activeErrors.Clear();
        // Has to be done here, since OnFrame returns early once the list is empty and would leave
        // the old lines visible.
        _canvas.IsActiveItself = false;
    }

    private void OnErrorLogged(Shell.LogEntry entry)
    {
        // A message of 151 letters keeps its first 150 and gains three dots; one of 150 stays
        // whole.
        string message = entry.message.Length > MostLetters ? entry.message[..MostLetters] + "..." : entry.message;
        // Line breaks become spaces because each label has a single line. Drawing waits for the
        // next OnFrame.
        activeErrors.Add(new ErrorDisplayEntry(message.ReplaceLineEndings(" "), entry.type));
        // There is one label for each of eight errors, so a ninth pushes out the oldest at the
        // front.
        if (activeErrors.Count > MAX_ERRORS) activeErrors.RemoveAt(0);
    }

    private void Show()
    {
        _canvas.IsActiveItself = activeErrors.Count > 0;
        for (int i = 0; i < MAX_ERRORS; i++)
        {
            _lines[i].IsActiveItself = i < activeErrors.Count;
            if (i >= activeErrors.Count) continue;
            ErrorDisplayEntry error = activeErrors[i];
            _lines[i].Text = error.message;
            _lines[i].Colour = error.type == LogLevel.Exception ? new Colour(1f, 0.4f, 0f) : new Colour(1f, 0.2f, 0.2f);
            // Fully visible until two seconds remain, then fading: at one second the alpha is 0.5.
            _lines[i].Alpha = Math.Clamp(error.timeRemaining * 0.5f, 0f, 1f);
        }
    }

    /// <summary>An error that is being shown.</summary>
    internal sealed class ErrorDisplayEntry(string message, LogLevel type)
    {
        public string message { get; } = message;

        public LogLevel type { get; } = type;

        /// <summary>Real seconds.</summary>
        public float timeRemaining { get; set; } = ERROR_DISPLAY_TIME;
    }
}
