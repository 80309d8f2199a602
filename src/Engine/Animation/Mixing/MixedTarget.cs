namespace Korvalo.Engine.Animation.Mixing;

/// <summary>
/// Something that clips move. A clip that fades in starts from what was there when the first one took hold of it; what no
/// clip moves any more stays as it is.
/// </summary>
internal abstract class MixedTarget
{
    private long _lastMix = -2;

    /// <summary>Gets it ready for the first clip that moves it in a mix.</summary>
    public void Begin(long mix, List<MixedTarget> moved)
    {
        if (_lastMix == mix) return;
        if (_lastMix != mix - 1) Hold();
        _lastMix = mix;
        BeginMix();
        moved.Add(this);
    }

    public abstract void Write();

    /// <summary>Remembers what is there now.</summary>
    protected abstract void Hold();

    protected abstract void BeginMix();
}
