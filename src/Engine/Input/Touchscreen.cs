/*
 * Tracks fingers from touch events and passes each accepted event on as a pointer sample.
 * BeginFrame has to run before the events of a frame, as it drops fingers that have ended and sets
 * the others to stationary. Apply then adds, moves or ends fingers; an ended one stays listed
 * until the next BeginFrame, so that the whole frame can see it.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvalo.Engine.Input;

/// <summary>All fingers on the screen.</summary>
public sealed class Touchscreen(string name = "Touchscreen") : InputDevice(name)
{
    private readonly List<Touch> _touches = new(10);

    // The finger that came while no other was there. Another takes its place only once all have been lifted.
    private long? _firstFinger;

    public override string Family => "Touchscreen";

    /// <summary>Those that are down, and those that were lifted in this frame, in the order in which they came.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(_touches);

    /// <summary>The finger that came first, up to the frame in which it ends.</summary>
    public Touch? First
    {
        get
        {
            foreach (Touch touch in Touches)
            {
                if (touch.Finger == _firstFinger) return touch;
            }

            return null;
        }
    }

    internal override void BeginFrame()
    {
        base.BeginFrame();
        // Ended fingers must go before the count is taken, or the first finger would never be
        // forgotten here.
        _touches.RemoveAll(static touch => !touch.IsDown);
        if (_touches.Count == 0) _firstFinger = null;
        foreach (ref Touch touch in CollectionsMarshal.AsSpan(_touches)) touch = touch with { Phase = TouchPhase.Stationary };
    }

    internal override void Apply(in InputEvent next)
    {
        if (next.Kind != InputEventKind.Touched) return;

        int place = FindFinger(next.Finger);
        if (next.Phase == TouchPhase.Began)
        {
            // A second press of a finger that is down is dropped, without a pointer sample.
            if (place >= 0) return;
            // A finger lifted in this frame still counts, so one that lands in the same frame does
            // not become the first.
            if (_touches.Count == 0) _firstFinger = next.Finger;
            _touches.Add(new Touch(next.Finger, TouchPhase.Began, next.Value, next.Value));
        }
        else
        {
            if (place < 0) return;
            // Points into the list's own storage, so nothing may be added or removed while it is
            // in use.
            ref Touch touch = ref CollectionsMarshal.AsSpan(_touches)[place];
            // A move in the frame of the press keeps Began, or that frame's readers would miss the
            // press. The pointer sample still says Moved.
            bool isFresh = touch.Phase == TouchPhase.Began && next.Phase == TouchPhase.Moved;
            touch = touch with { Phase = isFresh ? TouchPhase.Began : next.Phase, Position = next.Value };
        }

        Input?.AddPointer(new PointerSample(this, next.Finger, ActionOf(next.Phase), PointerButton.Left, next.Value, Vector2.Zero));
    }

    internal override void CollectReleases(List<InputEvent> releases)
    {
        foreach (Touch touch in Touches)
        {
            // Cancelled rather than Ended, so that letting go does not pass for a deliberate lift.
            if (touch.IsDown) releases.Add(InputEvent.Touched(this, touch.Finger, TouchPhase.Cancelled, touch.Position));
        }
    }

    private protected override bool EndsFreshPress(in InputEvent next)
    {
        if (next is not { Kind: InputEventKind.Touched, Phase: TouchPhase.Ended or TouchPhase.Cancelled }) return false;
        int place = FindFinger(next.Finger);
        // BeginFrame turns Began into Stationary, so this holds only in the frame of the press.
        return place >= 0 && _touches[place].Phase == TouchPhase.Began;
    }

    private static PointerAction ActionOf(TouchPhase phase) => phase switch
    {
        TouchPhase.Began => PointerAction.Pressed,
        TouchPhase.Ended => PointerAction.Released,
        TouchPhase.Cancelled => PointerAction.Cancelled,
        _ => PointerAction.Moved,
    };

    private int FindFinger(long finger)
    {
        for (int i = 0; i < _touches.Count; i++)
        {
            // Skipping ended fingers lets a number be used again in the frame of its lift.
            if (_touches[i].Finger == finger && _touches[i].IsDown) return i;
        }

        return -1;
    }
}
