namespace Skirmish.Foundation;

/// <summary>A record that converts values after it was read from the source files.</summary>
public interface IAuthoredRecord
{
    /// <summary>Called once after reading. All 64-bit numbers have been read as fixed-point numbers.</summary>
    void OnAuthored();
}
