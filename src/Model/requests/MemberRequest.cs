namespace model.requests;

/// <summary>A request that only makes sense for a member of a clan. It is not sent for players without a clan.</summary>
public abstract class MemberRequest : BaseClanRequest;
