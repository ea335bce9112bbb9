namespace Skirmish.Client;

/// <summary>A <see cref="TeamRoom"/> that fills the screen. All ways to play share it.</summary>
[ResourceConfig("UI/Hall/TeamRoom")]
public abstract class RoomScreen<T> : UIMenu<T> where T : RoomScreen<T>;
