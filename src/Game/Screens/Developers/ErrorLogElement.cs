/*
 * Shows an error's message as a row in the error list and, when pressed, hands its description
 * with the machine header to ErrorLogsUI for copying and sharing.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <summary>One error of the run. A press copies all that is known of it.</summary>
internal sealed class ErrorLogElement : ListRow<LogEntry>
{
    /// <summary>
    /// Marks stay unread, so a message with angle brackets appears as logged.
    /// </summary>
    private readonly Label errorText = new("", TextStyles.Note with { ReadsMarks = false, MostLines = 2 }) { Place = Place.Fill(20f, 8f, 20f, 8f) };

    public ErrorLogElement()
        : base("error") => Children.Add([new Shape(Surfaces.Plate) { Place = Place.Fill(), IsTouchTarget = false }, errorText]);

    public override void OnClick() => ErrorLogsUI.Share("Share Log", ErrorLogsUI.Describe(Entry));

    protected override void Show(LogEntry entry) => errorText.Text = entry.message;
}
