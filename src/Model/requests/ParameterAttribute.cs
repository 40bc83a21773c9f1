namespace model.requests;

/// <summary>What is unusual about a request's parameter.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ParameterAttribute : Attribute
{
    /// <summary>The parameter's name, if a field cannot have it.</summary>
    public string? Name { get; set; }

    /// <summary>The number of characters that the servers accept. It keeps strangers from filling the database.</summary>
    public int Longest { get; set; } = 200;

    /// <summary>Whether it is sent as "True" and not as "true": older servers understand nothing else.</summary>
    public bool IsCapitalised { get; set; }
}
