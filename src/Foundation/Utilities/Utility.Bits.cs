namespace Skirmish.Foundation;

public static partial class Utility
{
    public enum BoolModifyType { Keep, Inverse, True, False }

    public static bool Modify(bool val, BoolModifyType modifyType) => modifyType switch
    {
        BoolModifyType.Inverse => !val,
        BoolModifyType.True => true,
        BoolModifyType.False => false,
        _ => val,
    };

    public static uint Modify(uint val, uint flag, BoolModifyType modifyType) => modifyType switch
    {
        BoolModifyType.Inverse => val ^ flag,
        BoolModifyType.True => val | flag,
        BoolModifyType.False => val & ~flag,
        _ => val,
    };

    // Like in all these methods, the bit index wraps at the size of the mask.
    public static uint ModifyBit(uint val, int bit, BoolModifyType modifyType) => Modify(val, 1u << bit, modifyType);

    public static void SetBitTrue(ref ulong mask, int bitIndex) => mask |= 1ul << bitIndex;

    public static void SetBitFalse(ref ulong mask, int bitIndex) => mask &= ~(1ul << bitIndex);

    public static bool GetBitTrue(ulong mask, int bitIndex) => (mask & (1ul << bitIndex)) != 0;

    public static bool GetBitFalse(ulong mask, int bitIndex) => !GetBitTrue(mask, bitIndex);

    public static void SetBitTrue(ref uint mask, int bitIndex) => mask |= 1u << bitIndex;

    public static void SetBitFalse(ref uint mask, int bitIndex) => mask &= ~(1u << bitIndex);

    public static bool GetBitTrue(uint mask, int bitIndex) => (mask & (1u << bitIndex)) != 0;

    public static bool GetBitFalse(uint mask, int bitIndex) => !GetBitTrue(mask, bitIndex);

    public static bool CheckFlag(int mask, int flag) => (mask & flag) != 0;

    public static bool CheckFlag(uint mask, uint flag) => (mask & flag) != 0;

    public static bool CheckFlag(ulong mask, ulong flag) => (mask & flag) != 0;
}
