using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>Leads the focus from control to control by arrow keys, pad and stick, and presses them by key.</summary>
internal sealed class KeyNavigation(UISystem ui)
{
    private const double FirstRepeatSeconds = 0.4;
    private const double NextRepeatSeconds = 0.12;

    /// <summary>How much it counts that something ahead has its middle elsewhere.</summary>
    private const float AsideWeight = 0.25f;

    private const float BesideWeight = 0.001f;

    private readonly List<Control> _controls = [];
    private Vector2 _direction;
    private double _nextStep;
    private Control? _held;
    private bool _wasPressHeld;
    private bool _wasWriting;

    public void Update()
    {
        bool isWriting = ui.Selected is TextField { IsEditing: true };
        bool isPressHeld = IsPressHeld();
        if (!ui.HasKeyNavigation || isWriting || _wasWriting)
        {
            // The key that ends the writing has done its work with that, and one that is held from before leads nowhere.
            _direction = ReadDirection();
            _nextStep = double.PositiveInfinity;
            _held?.Hold(false);
            _held = null;
        }
        else
        {
            Go(ReadDirection());
            if (isPressHeld != _wasPressHeld) Press(isPressHeld);
        }

        _wasPressHeld = isPressHeld;
        _wasWriting = isWriting;
    }

    private void Go(Vector2 direction)
    {
        double now = ui.World.Clock.UnscaledTime;
        bool isNew = direction != _direction;
        _direction = direction;
        if (direction == Vector2.Zero || (!isNew && now < _nextStep)) return;

        _nextStep = now + (isNew ? FirstRepeatSeconds : NextRepeatSeconds);
        bool wasShown = ui.Focus.IsShown;
        ui.Focus.IsShown = true;

        // The first press only shows where the focus is.
        if (!wasShown && ui.Selected is Control { IsActive: true }) return;
        if (ui.Selected is Control control && control.Steer(direction)) return;
        if (FindNext(direction) is not { } next) return;
        ui.Select(next);
        next.Parent?.GetInParents<ScrollView>()?.Show(next);
    }

    private void Press(bool isHeld)
    {
        // What a message covers can't be pressed by keys either.
        if (isHeld && ui.Selected is Control { IsActive: true } selected && IsReachable(selected))
        {
            ui.Focus.IsShown = true;
            _held = selected;
            selected.Hold(true);
        }
        else if (_held is { } held)
        {
            _held = null;
            held.Hold(false);
            if (ui.Selected == held) held.Press();
        }
    }

    private Vector2 ReadDirection()
    {
        Vector2 direction = Vector2.Zero;
        if (ui.World.Input.Keyboard is { } keys)
        {
            direction = Direction(keys[Key.RightArrow], keys[Key.LeftArrow], keys[Key.UpArrow], keys[Key.DownArrow]);
        }

        for (int i = 0; i < ui.World.Input.Devices.Count && ui.HasPadNavigation && direction == Vector2.Zero; i++)
        {
            if (ui.World.Input.Devices[i] is not Gamepad pad) continue;
            direction = Direction(pad.DPad.Right, pad.DPad.Left, pad.DPad.Up, pad.DPad.Down);
            StickControl stick = pad.LeftStick;
            if (direction == Vector2.Zero) direction = Direction(stick.Right, stick.Left, stick.Up, stick.Down);
        }

        return direction;
    }

    private bool IsPressHeld()
    {
        Keyboard? keys = ui.World.Input.Keyboard;
        if (keys is not null && (keys[Key.Enter].IsHeld || keys[Key.Space].IsHeld || keys[Key.NumpadEnter].IsHeld)) return true;
        for (int i = 0; i < ui.World.Input.Devices.Count && ui.HasPadNavigation; i++)
        {
            if (ui.World.Input.Devices[i] is Gamepad { ButtonSouth.IsHeld: true }) return true;
        }

        return false;
    }

    /// <summary>One way at a time: sideways wins where both are held.</summary>
    private static Vector2 Direction(InputControl right, InputControl left, InputControl up, InputControl down)
    {
        float x = (right.IsHeld ? 1f : 0f) - (left.IsHeld ? 1f : 0f);
        float y = (up.IsHeld ? 1f : 0f) - (down.IsHeld ? 1f : 0f);
        return x != 0f ? new Vector2(x, 0f) : new Vector2(0f, y);
    }

    private Control? FindNext(Vector2 direction)
    {
        _controls.Clear();
        for (int i = 0; i < ui.Layers.Count; i++)
        {
            if (ui.Layers[i].Element is { Parent: not UIElement } root) root.CollectInChildren(_controls);
        }

        // Without a place to start from, or with one that lies beneath a message, the first control will do.
        Control? from = ui.Selected is Control selected && IsReachable(selected) ? selected : null;
        Control? best = null;
        float bestScore = 0f;
        for (int i = 0; i < _controls.Count; i++)
        {
            Control control = _controls[i];
            if (control == from || !control.IsSelectable) continue;
            float score = from is null ? 1f : Score(from.KeyArea, control.KeyArea, direction);
            if (score <= bestScore || !IsReachable(control)) continue;
            (best, bestScore) = (control, score);
        }

        return best;
    }

    /// <summary>Higher for what lies nearer and straighter ahead, 0 for what lies behind.</summary>
    private static float Score(Rectangle from, Rectangle to, Vector2 direction)
    {
        Vector2 way = to.Centre - (from.Centre + direction * from.Size * 0.5f);
        float ahead = Vector2.Dot(way, direction);

        // What lies ahead of any part of it is hardly aside, however far apart their middles are.
        Vector2 aside = Vector2.Abs(way) * (Vector2.One - Vector2.Abs(direction));
        Vector2 gap = Vector2.Max(Vector2.Zero, aside - (from.Size + to.Size) * 0.5f);
        float off = (gap + (aside - gap) * AsideWeight).Length();

        // What is long and lies beside is only taken where nothing lies ahead, even if its middle is a little further on.
        bool isAhead = Vector2.Dot(to.Centre - from.Centre, direction) > Vector2.Dot(to.Size, Vector2.Abs(direction)) * 0.5f;
        return ahead / MathF.Max(1f, ahead * ahead + off * off) * (isAhead ? 1f : BesideWeight);
    }

    /// <summary>A pointer could press it, at once or after scrolling to it.</summary>
    private bool IsReachable(Control control)
    {
        Vector2 middle = control.Rect.ScreenArea.Centre;
        UIElement shown = control;
        for (ScrollView? list = control.Parent?.GetInParents<ScrollView>(); list is not null; list = list.Parent?.GetInParents<ScrollView>())
        {
            Vector2 way = list.FindWayTo(shown);
            if (way == Vector2.Zero) continue;
            Rectangle free = list.FreeArea;
            middle = Vector2.Clamp(middle + way, new Vector2(free.X, free.Y), new Vector2(free.Right, free.Top) - Vector2.One);
            shown = list;
        }

        return ui.FindAt(middle, isKey: true)?.IsWithin(shown) == true;
    }
}
