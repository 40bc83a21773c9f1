namespace model.requests;

/// <summary>Exceptions from the usual rules for a request's parameters.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ParameterAttribute : Attribute
{
    /// <summary>The parameter's name, if a field cannot have it.</summary>
    public string? Name { get; set; }

    /// <summary>Maximum number of characters that the servers accept, so that strangers cannot fill the database.</summary>
    public int Longest { get; set; } = 200;

    /// <summary>Whether it is sent as "True" instead of "true", because older servers understand nothing else.</summary>
    public bool IsCapitalised { get; set; }
}
