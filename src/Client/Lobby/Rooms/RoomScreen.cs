namespace Skirmish.Client;

/// <summary>A screen that contains a <see cref="TeamRoom"/>. All modes share its template.</summary>
[ResourceConfig("UI/Hall/TeamRoom")]
public abstract class RoomScreen<T> : UIMenu<T> where T : RoomScreen<T>;
