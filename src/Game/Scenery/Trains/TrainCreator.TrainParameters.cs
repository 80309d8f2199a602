using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>A train and how it runs.</summary>
    public sealed class TrainParameters
    {
        public TrainData.TrainType TrainType = TrainData.TrainType.Cargo;

        /// <summary>How many vehicles it has, with the locomotive.</summary>
        public int VaunuCount = 3;

        /// <summary>Which of the <see cref="TrainData.Cars"/> each vehicle is. The first number stands for the locomotive, and counts for nothing.</summary>
        public List<int> OverridedCarTypes = [];

        /// <summary>Where on the track the front of the locomotive stands at first, from 0 to 1.</summary>
        public float StartSpot01;

        public StartMethod StartTrainMethod = StartMethod.GameStart;
        public float MaxSpeedKMH = 100f;
        public float AccelerationMS2 = 5f;

        /// <summary>It comes to a stand before the track ends. Otherwise it goes straight on there.</summary>
        public bool StopTheTrain;

        /// <summary>Metres before the end of the track where it begins to brake.</summary>
        public float BrakingDistance = 30f;

        public float BrakingAccelerationMS2 = 10f;

        /// <summary>What lies on each vehicle, from the locomotive on.</summary>
        public List<CargoParameters> Cargos = [];

        /// <summary>The track ends where it began, and the train goes round and round.</summary>
        public bool IsLooping;

        internal TrainParameters ToSafe(SafeNumbers values)
        {
            var safe = (TrainParameters)MemberwiseClone();
            safe.VaunuCount = values.Keep(nameof(VaunuCount), VaunuCount, 0, 100);
            safe.StartSpot01 = values.Keep(nameof(StartSpot01), StartSpot01, 0f, 1f);
            safe.MaxSpeedKMH = values.Keep(nameof(MaxSpeedKMH), MaxSpeedKMH, 0f, 1000f);
            safe.AccelerationMS2 = values.Keep(nameof(AccelerationMS2), AccelerationMS2, 0f, 1000f);
            safe.BrakingAccelerationMS2 = values.Keep(nameof(BrakingAccelerationMS2), BrakingAccelerationMS2, 0f, 1000f);
            return safe;
        }
    }
}
