/*
 * Carries an error's text and kind with a countdown that starts at ERROR_DISPLAY_TIME, ten
 * seconds, and is run down by the runner's OnFrame.
 */
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Screens.Developers;

public sealed partial class OnScreenErrorDisplayRunner
{
    /// <summary>An error that is being shown.</summary>
    internal sealed class ErrorDisplayEntry(string message, LogLevel type)
    {
        public string message { get; } = message;

        public LogLevel type { get; } = type;

        /// <summary>Real seconds.</summary>
        public float timeRemaining { get; set; } = ERROR_DISPLAY_TIME;
    }
}
