/*
 * Acts as an empty catalogue: it reports no groups or views, and loading throws
 * KeyNotFoundException with the requested name.
 */
using views.resources;

namespace desktop;

/// <summary>Stands in until the content is built.</summary>
sealed class NoContent : IContentCatalogue
{
    public bool HasGroup(string group) => false;
    public IEnumerable<string> GetViews(string group) => [];
    public IContentLoad LoadGroup(string group) => throw new KeyNotFoundException(group);
    public IContentLoad LoadAsset(string key) => throw new KeyNotFoundException(key);
}
