using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>
/// Shows things in 3D among the elements of an interface: on a stage of its own, with its own light, which is seen nowhere else. It fits
/// its picture to its size and the view to what stands there, and while it is hidden nothing on the stage runs or takes memory for a picture.
/// </summary>
public class StageView : Graphic
{
    /// <summary>Degrees that a drag over one unit turns it by.</summary>
    private const float DragTurn = 0.35f;

    private readonly StageKeeper _keeper;

    public StageView(string name = "stage view")
        : base(name)
    {
        _keeper = new StageKeeper(this);
        Components.Add(_keeper);
    }

    /// <summary>
    /// What stands below it is seen. Its front looks along z, the eye stands at the side, at x. Call <see cref="Frame"/> after a change.
    /// Bodies of the physics don't belong here: they would meet those of the world.
    /// </summary>
    public SceneObject Stage => _keeper.Stage;

    /// <summary>Degrees about the upright axis by which the things are turned.</summary>
    public float Heading { get => _keeper.Heading; set => _keeper.Heading = value; }

    /// <summary>Degrees from which the eye looks down.</summary>
    public float Tilt { get => _keeper.Tilt; set => _keeper.Tilt = value; }

    /// <summary>Degrees per second by which it turns by itself, until the player does that.</summary>
    public float Spin { get => _keeper.Spin; set => _keeper.Spin = value; }

    /// <summary>Room that is left around the things, as a share of the picture.</summary>
    public float Margin { get => _keeper.Margin; set => _keeper.Margin = value; }

    /// <summary>Nothing moves there: the picture is drawn only when something has been put there, turned or resized. For lists.</summary>
    public bool IsStill { get; set; }

    /// <summary>The player turns it: by drags, or with the right stick of a gamepad.</summary>
    public bool CanBeTurned { get; set => field = IsTouchTarget = value; }

    /// <summary>Shows one thing in place of all others.</summary>
    public void Show(SceneObject thing)
    {
        Clear();
        Stage.Children.Add(thing);
        Frame();
    }

    public void Clear()
    {
        // What is being destroyed with the stage stays where it is until that is done.
        for (int i = Stage.Children.Count - 1; i >= 0; i--) Stage.Children[i].DestroyNow();
        Frame();
    }

    /// <summary>Fits the view to what stands there.</summary>
    /// <param name="room">The part of the stage to show, for a head or for somebody who moves; none for all of it.</param>
    public void Frame(Bounds? room = null) => _keeper.Frame(room);

    /// <summary>Lets drags on another element turn it, too: on the room around it for instance.</summary>
    public void HearDragsOf(UIElement area)
    {
        area.Events.DragPossible += pointer => Steer(PointerEventKind.DragPossible, pointer);
        area.Events.Dragged += pointer => Steer(PointerEventKind.Dragged, pointer);
        area.Events.DragEnded += pointer => Steer(PointerEventKind.DragEnded, pointer);
    }

    protected internal override bool Hears(PointerEventKind kind) =>
        (CanBeTurned && kind is >= PointerEventKind.DragPossible and <= PointerEventKind.DragEnded) || base.Hears(kind);

    protected override void OnPointer(PointerEventKind kind, Pointer pointer) => Steer(kind, pointer);

    protected internal override void Paint(Painter painter)
    {
        if (_keeper.Texture is { IsDestroyed: false } texture) painter.Picture(texture, Rect.Area, new Rectangle(0f, 0f, 1f, 1f), Colour);
    }

    private void Steer(PointerEventKind kind, Pointer pointer)
    {
        if (!CanBeTurned || !IsActive) return;
        if (kind == PointerEventKind.DragPossible) _keeper.Stop();
        else if (kind == PointerEventKind.Dragged) _keeper.TurnByHand(pointer.Delta.X / MathF.Max(Rect.Scale.X, 0.01f) * -DragTurn);
        else if (kind == PointerEventKind.DragEnded) _keeper.LetGo();
    }
}
