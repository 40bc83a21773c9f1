namespace server;

/// <summary>
/// Detects outdated answers when several requests are running: an answer to an earlier request is ignored if a later one has already been answered.
/// </summary>
sealed class AnswerOrder
{
    int _asked, _answered;

    /// <returns>The number of the request.</returns>
    public int Ask() => ++_asked;

    /// <summary>Must be called once for each answer.</summary>
    public bool IsNews(int question)
    {
        if (question < _answered) return false;
        _answered = question;
        return true;
    }
}
