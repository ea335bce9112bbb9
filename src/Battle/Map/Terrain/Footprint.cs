namespace Skirmish.Battle;

/// <summary>The indices of the cells that a terrain covers. Cells outside the map are skipped.</summary>
public readonly struct Footprint(TerrainDefine def, int x, int y, int width, int height, bool flipX)
{
    private readonly TerrainDefine _def = def;
    private readonly int _x = x;
    private readonly int _y = y;
    private readonly int _width = width;
    private readonly int _height = height;
    private readonly bool _flipX = flipX;

    public Enumerator GetEnumerator() => new(this);

    private bool Has(int i, int j) =>
        _def.Type != TerrainType.None
        && (_def.FillType == TerrainFillType.Full || (_def.GridMask >> (i + j * TerrainDefine.MaxGridCount) & 1) != 0);

    // Rotations do not change the footprint. Only a footprint with a mask can be mirrored.
    private int GetColumn(int i) => _x + (_flipX && _def.FillType != TerrainFillType.Full ? _def.GridX - 1 - i : i);

    public struct Enumerator(Footprint footprint)
    {
        private int _i;
        private int _j = -1;

        public int Current { get; private set; }

        public bool MoveNext()
        {
            while (_i < footprint._def.GridX)
            {
                if (++_j >= footprint._def.GridY)
                {
                    _j = -1;
                    _i++;
                    continue;
                }

                var x = footprint.GetColumn(_i);
                var y = footprint._y + _j;
                if (!footprint.Has(_i, _j) || (uint)x >= (uint)footprint._width || (uint)y >= (uint)footprint._height)
                    continue;

                Current = x + y * footprint._width;
                return true;
            }

            return false;
        }
    }
}
