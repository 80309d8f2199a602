using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>An object of an interface. Children are drawn over their parent, later ones over earlier ones.</summary>
public class UIElement(string name = "") : SceneObject(name)
{
    public RectTransform Rect => (RectTransform)Transform;

    protected override Transform CreateTransform() => new RectTransform(this);
}
