namespace model.requests;

/// <summary>A request that only makes sense for a member of a clan. Nothing is sent for a player in no clan.</summary>
public abstract class MemberRequest : BaseClanRequest;
