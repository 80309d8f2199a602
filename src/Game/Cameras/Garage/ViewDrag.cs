using System.Numerics;
using Korvalo.Engine;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>Follows the finger, or the mouse, that turns a view. One that went down on a button has other business.</summary>
internal sealed class ViewDrag
{
    private Vector2 _previous;

    /// <summary>The view is held at this moment.</summary>
    public bool IsOn { get; private set; }

    /// <summary>To be asked once in each frame.</summary>
    /// <param name="mayBegin">Whether a drag that begins at a point of the screen means the view; none for everywhere beside the interface.</param>
    /// <param name="way">Pixels from here back to where it was a frame ago.</param>
    /// <returns>Whether the view is held.</returns>
    public bool Read(World world, out Vector2 way, Func<Vector2, bool>? mayBegin = null)
    {
        way = default;
        if (InputManager.Instance is not { } input || !input.IsTouching())
        {
            IsOn = false;
            return false;
        }

        Vector3 touched = input.GetTouchPosition();
        var place = new Vector2(touched.X, touched.Y);
        if (input.TouchDown())
        {
            IsOn = mayBegin?.Invoke(place) ?? !world.UI.IsOver(place);
            _previous = place;
        }

        if (!IsOn) return false;
        way = _previous - place;
        _previous = place;
        return true;
    }
}
