using System.Numerics;
using System.Text.RegularExpressions;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Engine.Windowing;
using Korvalo.Game.Screens.Shop;

namespace Korvalo.Game.Shell;

public static partial class Helpers
{
    /// <summary>Makes an empty element in the middle of another.</summary>
    public static UIElement CreateUIElement(string name, SceneObject parent) => new(name) { Parent = parent };

    /// <summary>Makes an element that only takes room in a row of the shop.</summary>
    public static UIElement CreateShopSpacer(ShopLayoutElement.Type type, SceneObject parent)
    {
        UIElement spacer = CreateUIElement("~Spacer", parent);
        spacer.Add<ShopLayoutElement>().SetType(type);
        return spacer;
    }

    /// <summary>Lets an element fill its parent, or the part of it between the given shares.</summary>
    public static void StretchToParentCorners(RectTransform rect, float? minX = null, float? minY = null, float? maxX = null, float? maxY = null)
    {
        rect.AnchorMin = new Vector2(minX ?? 0f, minY ?? 0f);
        rect.AnchorMax = new Vector2(maxX ?? 1f, maxY ?? 1f);
        rect.SetOffsets(Vector2.Zero, Vector2.Zero);
    }

    public static void AddListenerToButton(Control button, Action action) => button.Clicked += action;

    public static void RemoveListenerFromButton(Control button, Action action) => button.Clicked -= action;

    public static void RemoveAllListenersFromButton(Control button) => button.Clicked = null;

    public static void AddEventTriggerListener(UIElement element, PointerEventKind kind, Action<Pointer> action) => element.Events[kind] += action;

    /// <summary>Takes out of a field what the pattern finds, and cuts the rest to the limit.</summary>
    /// <param name="forbiddenCharacterText">Appears and names the first thing that had to go.</param>
    public static void RemoveForbiddenCharactersUsingRegex(string regexPattern, TextField input, int characterLimit, Label? forbiddenCharacterText = null)
    {
        string forbidden = Regex.Match(input.Text, regexPattern).Value;
        if (forbiddenCharacterText is not null && forbidden.Length > 0)
        {
            forbiddenCharacterText.IsActiveItself = true;
            forbiddenCharacterText.Text = $"Forbidden symbol '{forbidden}'";
        }

        input.Text = TextEditor.Cut(Regex.Replace(input.Text, regexPattern, ""), characterLimit);
    }

    /// <summary>How many of an element's four corners are on the screen.</summary>
    public static int CountVisibleCorners(RectTransform rect)
    {
        Screen screen = GameWorld.Current.Application.Screen;
        var bounds = new Rectangle(0f, 0f, screen.Width, screen.Height);
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);

        int count = 0;
        foreach (Vector3 corner in corners)
        {
            if (bounds.Contains(new Vector2(corner.X, corner.Y))) count++;
        }

        return count;
    }

    public static bool IsFullyVisible(RectTransform rect) => CountVisibleCorners(rect) == 4;

    public static bool IsPartiallyVisible(RectTransform rect) => CountVisibleCorners(rect) > 0;

    /// <summary>Whether two elements overlap along one axis, or miss each other by no more than the tolerance.</summary>
    public static bool IsPartiallyVisibleByDirection(RectTransform rect, RectTransform container, bool horizontal, float tolerance = 0f)
    {
        Rectangle a = rect.ScreenArea;
        Rectangle b = container.ScreenArea;
        return horizontal
            ? a.X <= b.Right + tolerance && a.Right >= b.X - tolerance
            : a.Y <= b.Top + tolerance && a.Top >= b.Y - tolerance;
    }

    /// <summary>Whether a point of the screen lies within bounds.</summary>
    public static bool IsPositionInVisibleInScreen(Vector3 pos, Camera? camera, Rectangle screenBounds) => screenBounds.Contains(new Vector2(pos.X, pos.Y));
}
