using Korvalo.Engine.Animation;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

/// <summary>
/// Knows which zones the player is in, and leads what is shown to what holds in the one entered last, or to the default
/// outside all zones. Weather, fog, sky and sunlight have one each.
/// </summary>
public sealed class ZoneController
{
    /// <summary>Change the default until they are taken back.</summary>
    private readonly List<ZoneData> _defaultOverrides = [];

    /// <summary>Seconds after a respawn in which the zones are found that the bike stands in.</summary>
    private const double ArrivalTime = 0.2;

    private int? zoneLerp;
    private double _resetTime = double.NegativeInfinity;

    /// <summary>Of the zones that the player is in, the latest last.</summary>
    public List<ZoneData> ZoneDatas { get; private set; } = [];

    /// <summary>Holds where no zone does.</summary>
    public ZoneData? DefaultData { get; set; }

    /// <summary>What is shown now. A record of its own, for it changes. Until there is one, zones are only remembered.</summary>
    public ZoneData? CurrentData { get; set; }

    public ZoneData? ActiveData => ZoneDatas.Count > 0 ? ZoneDatas[^1] : DefaultData;

    private static TweenRunner Tweens => GameWorld.Current.Tweens;

    private static double Now => GameWorld.Current.Clock.Time;

    /// <summary>Whoever comes back in a zone doesn't ride into it: in bends the sun would whirl round the bike after each crash.</summary>
    public void ZoneEntered(ZoneData data)
    {
        if (IndexOf(data) >= 0) return;
        ZoneDatas.Add(data);
        BlendTo(data, Now < _resetTime + ArrivalTime ? 0f : data.LerpTime);
    }

    /// <summary>The way back takes as long as the way into the zone that is left.</summary>
    public void ZoneExited(ZoneData data)
    {
        int place = IndexOf(data);
        if (place < 0) return;
        ZoneDatas.RemoveAt(place);
        BlendTo(ActiveData, data.LerpTime);
    }

    /// <summary>Sets what holds outside all zones, with all changes that are registered.</summary>
    /// <param name="shown">The same once more, for it changes.</param>
    public void SetDefault(ZoneData data, ZoneData shown)
    {
        (DefaultData, CurrentData) = (data, shown);
        foreach (ZoneData change in _defaultOverrides) data.Merge(change);
        ApplyActiveZone();
    }

    /// <summary>Changes the default, of later levels too, until it is taken back.</summary>
    public void RegisterDefaultOverride(ZoneData change)
    {
        if (!_defaultOverrides.Contains(change)) _defaultOverrides.Add(change);
        OverrideDefault(change);
    }

    /// <summary>What it has changed stays until there is a new default.</summary>
    public void UnregisterDefaultOverride(ZoneData change) => _defaultOverrides.Remove(change);

    public void OverrideDefault(ZoneData change)
    {
        if (DefaultData is null) return;
        DefaultData.Merge(change);
        ApplyActiveZone();
    }

    /// <summary>Forgets who is where. What is shown stays as it is.</summary>
    public void Reset()
    {
        ZoneDatas = [];
        _resetTime = Now;
        Tweens.Cancel(zoneLerp);
    }

    /// <summary>Shows at once what holds here.</summary>
    public void ApplyActiveZone() => BlendTo(ActiveData, 0f);

    private int IndexOf(ZoneData data)
    {
        for (int i = 0; i < ZoneDatas.Count; i++)
        {
            if (ZoneDatas[i].ID == data.ID) return i;
        }

        return -1;
    }

    /// <param name="seconds">Without a sound time it is all done at once.</param>
    private void BlendTo(ZoneData? target, float seconds)
    {
        Tweens.Cancel(zoneLerp);
        if (CurrentData is null || target is null) return;
        CurrentData.LerpStarted();
        if (seconds > 0f) zoneLerp = StartBlend(target, seconds);
        else CurrentData.LerpToOtherZone(target, 1f);
    }

    /// <summary>Apart from its caller, which needs no memory where nothing takes time.</summary>
    private int StartBlend(ZoneData target, float seconds) =>
        Tweens.Run(0f, 1f, seconds, lerp01 => CurrentData?.LerpToOtherZone(target, lerp01)).Id;

    /// <summary>What holds in a zone, and how long one takes to get used to it.</summary>
    /// <param name="lerpTime">In seconds, on the way in and on the way out.</param>
    public abstract class ZoneData(float lerpTime)
    {
        public float LerpTime = lerpTime;

        private string? _id;

        public string ID => _id ??= Guid.NewGuid().ToString("N");

        /// <summary>Takes over what another of its type marks. Weathers mark nothing.</summary>
        public virtual void Merge(ZoneData other)
        {
        }

        /// <summary>Remembers the present values, from which a change begins.</summary>
        public abstract void LerpStarted();

        /// <summary>Goes a share of the way from the values remembered to others, and lets the world show it.</summary>
        /// <param name="otherZone">Of the same type as this.</param>
        public abstract void LerpToOtherZone(ZoneData otherZone, float lerp01);

        /// <summary>Lets the world show these values at once.</summary>
        public abstract void SetAsUsedValues();
    }
}
