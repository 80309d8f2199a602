/*
 * Lists the logged errors and passes them on as text, singly or all together. Opening the screen
 * copies LogService.Logs into the scroll list, whose rows are ErrorLogElement. Both a pressed row
 * and the copy button end in Share, which fills the clipboard before it tries the platform's
 * sharing.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus.Notifications;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <summary>For developers: everything that went wrong in this run, to read and to send to somebody who can mend it.</summary>
public sealed class ErrorLogsUI : BaseCustomContent
{
    private const string Line = "_____________________________________________________________________________";

    private readonly ScrollList<LogEntry> osv = new(static () => new ErrorLogElement()) { Place = Place.Fill(0f, 100f), CellSize = new Vector2(0f, 90f), Spacing = new Vector2(0f, 8f) };
    private readonly GenericButton clearButton;
    private readonly GenericButton copyAllButton;

    public ErrorLogsUI()
        : base("errors")
    {
        clearButton = new GenericButton("Clear", Clear) { Size = ButtonSize.Small, Place = Place.TopLeft(0f, 0f) };
        copyAllButton = new GenericButton("Copy all", CopyAll) { Size = ButtonSize.Small, Place = Place.TopRight(0f, 0f) };
        Children.Add([osv, clearButton, copyAllButton]);
    }

    /// <summary>What machine it happened on.</summary>
    internal static string Header => $"{Environment.MachineName} - {RuntimeInformation.ProcessArchitecture} - {RuntimeInformation.OSDescription} \n__{Line}\n";

    public void Clear()
    {
        LogService.ClearAll();
        // The list holds its own copy taken in OnEnabled, so emptying the log alone would leave
        // the old rows standing.
        osv.Show([]);
    }

    public void CopyAll()
    {
        var text = new StringBuilder(Header);
        // The header stands once at the top, and a ruled line closes each entry.
        foreach (LogEntry entry in LogService.Logs) text.Append(entry.message).Append('\n').Append(entry.stackTrace).Append("\n ").Append(Line).Append(" \n");
        Share("Share Logs", text.ToString());
    }

    internal static string Describe(LogEntry entry) => $"{Header}{entry.message}\n{entry.stackTrace}";

    internal static void Share(string title, string text)
    {
        // Comes first, so the text can be pasted whether or not sharing succeeds. The notification
        // appears only when Share returns false.
        GameWorld.Current.Application.Clipboard = text;
        if (GameWorld.Current.Application.Share(title, text)) return;
        NotificationCenterUI.Instance?.AddNonQueueNotification("Copied");
    }

    protected override void OnEnabled()
    {
        D.LogWarning($"set osv with {LogService.Logs.Count}");
        // The spread makes a snapshot: errors logged while the screen is open appear at the next
        // opening.
        osv.Show([.. LogService.Logs]);
    }
}
