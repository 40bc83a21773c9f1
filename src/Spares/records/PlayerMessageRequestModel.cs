/*
 * Copies a clan player's properties once, at construction, so later assignments to the source
 * model do not show up here. The online status comes from a separate argument.
 */
using model.config;

namespace spares.records;

/// <summary>The writer of a message.</summary>
public sealed class PlayerMessageRequestModel(ClanPlayerModel playerModel, bool online) : IClanPlayer
{
    public string Id { get; set; } = playerModel.Id;
    public string Name { get; set; } = playerModel.Name;
    public string Icon { get; set; } = playerModel.Icon;
    public UserFrame UserFrame { get; set; } = playerModel.UserFrame;
    public int SkillLevel { get; set; } = playerModel.SkillLevel;
    public int Helps { get; set; } = playerModel.Helps;
    public bool Online { get; set; } = online;
    public long EnterDate { get; set; } = playerModel.EnterDate;
}
