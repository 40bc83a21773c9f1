/*
 * Describes where a banner appears and in which size, as a MessagePack record with bottom and
 * common as defaults.
 */
using MessagePack;
using model.config;

namespace spares.records;

/// <summary>A banner advert. The player's state contains nothing about it.</summary>
[MessagePackObject]
public sealed class BannerData : AdPlacementData
{
    [Key(10)] public BannerPos BannerPos = BannerPos.Bottom;
    [Key(11)] public BannerSize Size = BannerSize.Common;

    public override ADPlacementState CreateDefaultState() => throw new NotSupportedException("The player's state contains nothing about banners");
}

/// <summary>
/// MessagePack writes enums as their numbers by default, so existing values must keep theirs.
/// </summary>
public enum BannerPos
{
    Top = 0,
    Bottom = 1,
}

public enum BannerSize
{
    Smart = 0,
    Common = 1,
}

public abstract class BannerAdState<T> : ADPlacementState<T> where T : AdPlacementData;
