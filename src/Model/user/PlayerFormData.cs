/*
 * Holds two answers that start as Unkwown, set explicitly because the enums' default of 0 would
 * mean Male and Young.
 */
using model.config;

namespace model.user;

/// <summary>The player's answers about themselves.</summary>
public sealed class PlayerFormData
{
    public Gender Gender = Gender.Unkwown;
    public Age Age = Age.Unkwown;
    [Passing] public bool FormShown;
}

public enum Gender
{
    Unkwown = -1,
    Male = 0,
    Female = 1,
    Other = 2,
    Skip = 3,
}

public enum Age
{
    Unkwown = -1,
    Young = 0,
    Mid = 1,
    Adult = 2,
    Old = 3,
    Skip = 4,
}
