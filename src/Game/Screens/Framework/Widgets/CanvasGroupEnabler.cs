using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>Switches elements off while they are faded out, and on as soon as they can be seen.</summary>
public sealed class CanvasGroupEnabler : Component
{
    /// <summary>The first one is also off while the second covers it.</summary>
    public List<UIElement> AffectedGroups = [];

    protected override void OnLateFrame()
    {
        bool isCovered = false;
        for (int i = AffectedGroups.Count - 1; i >= 0; i--)
        {
            UIElement group = AffectedGroups[i];
            bool isWhole = group.Alpha >= 1f;
            group.IsActiveItself = group.Alpha > 0f && !(isWhole && isCovered);
            isCovered = i == 1 && isWhole && group.IsActive;
        }
    }
}
