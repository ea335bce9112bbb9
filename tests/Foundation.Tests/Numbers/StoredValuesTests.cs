/*
 * Checks that value types survive being written to JSON and read back. One object with a field for
 * each type is written, its text is spot-checked for the field names, and a second object with
 * emptied fields is overwritten from that text and must produce the same text again.
 */
using System.Numerics;

namespace Skirmish.Foundation.Tests;

public class StoredValuesTests
{
    private sealed class Everything
    {
        public Vector2d Plane = new(1, -2);
        public Vector3d Space = new(1, -2, 3);
        public Vector2 FloatPlane = new(1.5f, -2);
        public Vector3 FloatSpace = new(1.5f, -2, 3);
        public ShortVec2 Cell = new(-1, 5);
        public IntRange Range = new(1, 2);
        public FixedRange FixedRange = new(3);
        public Color Color = new(0.5f, 1, 0, 0.25f);
        public Rect Rect = new(1, 2, 3, 4);
        /// <summary>
        /// long.MaxValue would lose its last digits if the number passed through a double.
        /// </summary>
        public CurveLine Curve = new() { Frames = [new() { Time = long.MaxValue, TargentMode = 2 }] };
    }

    [Fact]
    public void Values_are_serialized_by_their_fields_without_loss()
    {
        var text = JsonRecord.Write(new Everything());

        // The closing brace right after y shows that computed properties such as Normalized are
        // not written.
        Assert.Contains("\"Plane\":{\"x\":1,\"y\":-2}", text);
        Assert.Contains("\"Range\":{\"Min\":1,\"Max\":2}", text);
        Assert.Contains("\"Color\":{\"r\":0.5,\"g\":1,\"b\":0,\"a\":0.25}", text);
        Assert.Contains("\"Frames\":[{\"Time\":9223372036854775807,", text);

        // The fields are emptied first; otherwise their initial values would hide a field that is
        // not read back.
        var restored = new Everything
        {
            Plane = default, Space = default, FloatPlane = default, FloatSpace = default, Cell = default, Range = default,
            FixedRange = default, Color = default, Rect = default, Curve = new(),
        };
        JsonRecord.Overwrite(restored, text);
        Assert.Equal(text, JsonRecord.Write(restored));
    }
}
