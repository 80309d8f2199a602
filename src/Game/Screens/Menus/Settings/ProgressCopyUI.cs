/*
 * Lets the player browse for a folder, type its path or stop the copying. All three ways end in
 * Use, which checks the path and hands it to SaveSync, where the chosen folder is kept. While this
 * content is enabled, each CopyStateChanged runs Refresh, which sets the field, the stop button
 * and the state line from SaveSync again.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Where the player chooses the folder that gets a copy of the progress, and sees how that stands.</summary>
public sealed class ProgressCopyUI : BaseCustomContent
{
    private const int LongestPath = 1000;

    private readonly TextField _folder = new("folder") { Place = Place.Fill(), Limit = LongestPath, Hint = "No folder yet" };
    private readonly Label _state = new("", TextStyles.Body) { Flexible = new(0f, 1f) };
    private readonly GenericButton _browse;
    private readonly GenericButton _stop;

    public ProgressCopyUI()
        : base("progress copy")
    {
        _browse = new GenericButton("Browse", OnBrowsePressed) { Type = GenericButtonType.Highlight };
        // An empty folder stands for no copying, so stopping takes the same path as choosing.
        _stop = new GenericButton("Stop copying", () => Use("")) { Type = GenericButtonType.Negative, Flexible = new(1f, 0f) };
        _folder.EditEnded = Use;
        Layout = new ColumnLayout(24f) { FillsAcross = true };
        Children.Add(
        [
            new Label("Choose a folder that your other computers see as well, or one on a stick. If something happens to this computer, you go on from there.", TextStyles.Body) { Colour = Palette.Mist },
            new UIElement("choice")
            {
                Layout = new RowLayout(20f),
                Children = { new UIElement("path") { BestSize = new(0f, 100f), Flexible = new(1f, 0f), Children = { _folder } }, _browse },
            },
            _state,
            new UIElement("buttons") { Layout = new RowLayout(24f), Children = { _stop, new GenericButton("Done", CloseFromContent) { Flexible = new(1f, 0f) } } },
        ]);
        Components.Add(new ToggleKeyboardKeys());
    }

    public override void OnShowAnimationComplete() => World!.UI.Select(_browse);

    protected override void OnEnabled()
    {
        // The state may have changed while nobody listened here, so a Refresh follows at once.
        SaveSync.Instance?.CopyStateChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => SaveSync.Instance?.CopyStateChanged -= Refresh;

    private static string Describe(CopyState state) => state switch
    {
        CopyState.Kept => $"<sprite name=Check> Copied {SaveChoiceUI.TimeAgo(GooglePlaySaveManager.LastKnownSaveTimeUtc)}",
        CopyState.Unreachable => "The folder can't be used now. It gets the copy as soon as that works again.",
        CopyState.Unreadable => "There is a copy that this version of the game can't read, so it is left alone. Please choose another folder.",
        _ => "Looking what is there ...",
    };

    private void Refresh()
    {
        string folder = SaveSync.Folder;
        // The state can change while the player is typing; the unfinished path is then left alone.
        if (!_folder.IsEditing) _folder.SetSilently(folder);
        _stop.IsActiveItself = folder.Length > 0;
        // Without a folder, or before SaveSync exists, the line stays empty.
        _state.Text = folder.Length > 0 && SaveSync.Instance is { } sync ? Describe(sync.CopyState) : "";
    }

    private void OnBrowsePressed() => World!.Application.ChooseFolder(SaveSync.Folder, folder =>
    {
        // A path is used, and an empty answer changes nothing. Null means that there is no window
        // to choose in, so the player is asked to type instead, unless this content has become
        // inactive before the answer came.
        if (folder is { Length: > 0 }) Use(folder);
        if (folder is not null || !IsActive) return;
        _state.Text = "Your system has no window for that. Please write the path of the folder.";
        _folder.BeginEdit();
    });

    private void Use(string folder)
    {
        folder = folder.Trim();
        // Ending an edit without a change, or with only spaces added around the path, stops here,
        // so UseFolder isn't called again for the same folder.
        if (folder == SaveSync.Folder) return;
        // The empty text skips the check because it means to stop. Directory.Exists gives false
        // for a file or a malformed path instead of throwing, so those end in the message below.
        if (folder.Length == 0 || Directory.Exists(folder)) SaveSync.Instance?.UseFolder(folder);
        else _state.Text = "There is no such folder.";
    }
}
