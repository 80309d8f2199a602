namespace Korvalo.Game.Levels.Air;

public sealed partial class ZoneController
{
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
