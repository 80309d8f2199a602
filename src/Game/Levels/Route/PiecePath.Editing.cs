/*
 * Supports level making: SetStartSpotAndGoal moves the level's start spot and goal to the ends of
 * the part that is ridden, and OnValidate brings edited or loaded values into their limits. Both
 * rely on the piece range, which is either the whole way or the two chosen indices.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route;

/// <content>For tools that make levels.</content>
public sealed partial class PiecePath
{
    private int FirstIndex => UseWholePath ? 0 : FirstPieceForLevelPath;

    /// <summary>
    /// With no pieces this gives 0 rather than -1.
    /// </summary>
    private int LastIndex => UseWholePath ? Math.Max(0, PathPieces.Count - 1) : LastPieceForLevelPath;

    /// <summary>Puts the level's start spot and goal onto this way.</summary>
    public void SetStartSpotAndGoal()
    {
        Initialize();
        if (Object.GetInParents<LevelMetaData>() is not { } level)
        {
            D.LogError("No LevelMetaData found!!", this);
            return;
        }

        StartSpot? start = level.Object.GetInChildren<StartSpot>(includeInactive: true);
        Goal? goal = level.Object.GetInChildren<Goal>(includeInactive: true);
        if (start is null || goal is null)
        {
            D.LogError("Add StartSpot and Goal to the Level!!!", this);
            return;
        }

        // With pieces 1 to 3 chosen, the start spot goes to the beginning of piece 1 and the goal
        // to the end of piece 3.
        Place(start, GetPathPosition(GetPieceStart01(FirstIndex)));
        Place(goal, GetPathPosition(GetPieceEnd01(LastIndex)));

        static void Place(Component thing, PathPosition place) => thing.Transform.SetPose(place.Position, Rotations.Look(place.Forward));
    }

    /// <summary>Brings changed pieces and heights into their limits. They are laid out anew when it is next asked.</summary>
    public void OnValidate()
    {
        // Without pieces the last index below would become -1.
        if (PathPieces.Count == 0) return;
        // An angle of 400 becomes 360, one of -400 becomes -360.
        foreach (PathPiece piece in PathPieces) piece.Angle = Math.Clamp(piece.Angle, -360f, 360f);
        if (UseWholePath) (FirstPieceForLevelPath, LastPieceForLevelPath) = (0, PathPieces.Count - 1);
        heightData.HeightPointSpacing = MathF.Max(0.5f, heightData.HeightPointSpacing);
        EnsureValidHeightPoints();
        IsInitialized = false;
    }

    void Engine.Content.IStorageHooks.BeforeSaving()
    {
    }

    /// <summary>
    /// Loaded values pass the same limits as edited ones.
    /// </summary>
    void Engine.Content.IStorageHooks.AfterLoading() => OnValidate();
}
