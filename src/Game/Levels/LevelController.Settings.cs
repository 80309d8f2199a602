using Korvalo.Game.Data;
using Korvalo.Game.Online;

namespace Korvalo.Game.Levels;

/// <content>Settings that hold in all levels stand in <see cref="PictureQuality"/> and <see cref="SharedSettings"/>. Whoever asks here is sent on.</content>
public partial class LevelController
{
    public static bool IsFirebaseDbSuccess => SharedSettings.IsFirebaseDbSuccess;

    public static int IsGatheringRealTimeDatabaseLevelData => SharedSettings.IsGatheringRealTimeDatabaseLevelData;

    public static float ForcedMultiplayerVersion => SharedSettings.ForcedMultiplayerVersion;

    public static float ForcedEventVersion => SharedSettings.ForcedEventVersion;

    public static void SetQualityLevel(int level) => PictureQuality.SetQualityLevel(level);

    public static void SetShadowDistanceQualitySettings(bool isMenu) => PictureQuality.SetShadowDistanceQualitySettings(isMenu);
}
