/*
 * States of the garage interface; a GarageCameraHandler starts with CUSTOMIZE_BIKE, not the zero
 * value.
 */
namespace Korvalo.Game.Cameras.Garage;

public enum GarageUiState
{
    SELECT_BIKE = 0,
    CUSTOMIZE_BIKE = 1,
    UPGRADE_IN_PROGRESS = 2,
    UPGRADE_PREVIEW = 3,
}
