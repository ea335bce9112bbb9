namespace Skirmish.Foundation;

/// <summary>A record whose numbers mean different things by what stands beside them.</summary>
public interface IAuthoredRecord
{
    /// <summary>Once, when all that an author wrote was read, every 64-bit number as a fixed-point one.</summary>
    void OnAuthored();
}
