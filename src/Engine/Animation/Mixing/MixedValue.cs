/*
 * Blends a member's number in _mix, starting from the value held when clips took hold of it, and
 * sets the member only on Write.
 */
namespace Korvalo.Engine.Animation.Mixing;

/// <summary>A number of an object that clips move.</summary>
internal sealed class MixedValue(object owner, NumberMember member) : MixedTarget
{
    private float _held;
    private float _mix;

    public void Mix(float value, float share) => _mix = float.Lerp(_mix, value, share);

    public override void Write() => member.Set(owner, _mix);

    protected override void Hold() => _held = member.Get(owner);

    protected override void BeginMix() => _mix = _held;
}
