using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>Writes a text with an icon in place of each "&lt;sprite&gt;" whenever it is switched on.</summary>
public sealed class TextWithIcon : Component
{
    public string text = "";
    public IconNames iconName;

    /// <summary>Where it is written, if that isn't its own object.</summary>
    public Label? label;

    public void SetText()
    {
        if ((label ?? Object as Label) is not { } target) return;
        target.Style = target.Style with { ReadsMarks = true };
        target.Text = text.Replace("<sprite>", Helpers.GetIconString(iconName), StringComparison.Ordinal);
    }

    protected override void OnEnabled() => SetText();
}
