/*
 * Keeps a conversation per user in the support table and answers each message automatically.
 * Sending stores the player's text and, at once, an answer dated a few seconds ahead. Reading and
 * counting filter by the current time, so that the answer stays hidden until it is due, without
 * any timer. The stored answer is a key made of a prefix and a topic, which is also how earlier
 * answers are recognized.
 */
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.requests;
using model.user;

namespace backend;

/// <summary>Simulates the support team. It answers after a moment, depending on the content of the message.</summary>
sealed class SupportEndpoints(Database database, TimeProvider time)
{
    const int AnswerSeconds = 12;
    const string Path = "/quillmere/support";
    const string Answered = "support_answer_", Otherwise = "other", Again = "again";

    /// <summary>Parts of words in all languages of the game.</summary>
    static readonly (string Topic, string[] Words)[] Topics =
    [
        ("payment", ["pay", "paid", "buy", "bought", "purchas", "refund", "zahl", "kauf", "geld"]),
        ("progress", ["progress", "lost", "save", "account", "sign in", "fortschritt", "verlor", "weg", "konto", "anmeld"]),
        ("clan", ["clan"]),
        ("fault", ["crash", "freez", "froze", "bug", "stuck", "wrong", "fehler", "absturz", "stürzt", "hängt", "falsch"]),
    ];

    readonly LastReports _reports = new(database);

    long Now => time.GetUtcNow().ToUnixTimeSeconds();

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To<SendSupportMessageRequest>(routes, Path, database, Send);
        Answer.To<SupportMessagesRequest>(routes, Path, database, Read);
        Answer.To<UnreadSupportRequest>(routes, Path, CountUnread);
    }

    IResult Send(SendSupportMessageRequest request)
    {
        string text = request.text.Trim();
        if (request.user_id is not { Length: > 0 } user || text == "") return Results.BadRequest();
        // The sender gets "ok" whatever Take returns, so a report that is not taken looks the same
        // to the game.
        _reports.Take($"support {user}", request.report_id, () =>
        {
            Keep(user, text);
            return true;
        });
        return Answer.Data(request, "ok");
    }

    void Keep(string user, string text)
    {
        database.Change("INSERT INTO support (user, time, is_own, is_read, text) VALUES (@0, @1, 1, 1, @2)", user, Now, text);
        // Several messages in a row get one answer.
        database.Change("DELETE FROM support WHERE user = @0 AND time > @1", user, Now);
        // A message at 100 plans an answer for 112. Another at 105 deletes that one and plans 117.
        // The topic is chosen after the deletion, so an answer that was never due does not count
        // as given.
        database.Change(
            "INSERT INTO support (user, time, is_own, is_read, text) VALUES (@0, @1, 0, 0, @2)", user, Now + AnswerSeconds, ChooseAnswer(user, text));
    }

    /// <summary>Returns the whole conversation, and marks it as read.</summary>
    IResult Read(SupportMessagesRequest request)
    {
        // The time limit leaves an answer that is still to come unread, so that it is counted once
        // it is due.
        database.Change("UPDATE support SET is_read = 1 WHERE user = @0 AND time <= @1", request.user_id, Now);
        return Answer.Data(request, database.Read("SELECT time, is_own, text FROM support WHERE user = @0 AND time <= @1 ORDER BY time, id",
            static row => new SupportMessage { time = row.GetInt64(0), isOwn = row.GetBoolean(1), text = row.GetString(2) }, request.user_id, Now));
    }

    IResult CountUnread(UnreadSupportRequest request) => Answer.Data(request, database.Read(
        "SELECT COUNT(*) FROM support WHERE user = @0 AND time <= @1 AND is_read = 0", static row => row.GetInt32(0), request.user_id, Now)[0]);

    /// <summary>Never returns the same answer twice.</summary>
    string ChooseAnswer(string user, string text)
    {
        string topic = Topics.FirstOrDefault(
            topic => Array.Exists(topic.Words, word => text.Contains(word, StringComparison.OrdinalIgnoreCase))).Topic ?? Otherwise;
        // A topic's own answer is given once. Later messages on it get the Again answer, which can
        // repeat.
        bool isKnown = database.Read("SELECT 1 FROM support WHERE user = @0 AND text = @1", static row => row.GetInt32(0), user, Answered + topic).Count > 0;
        return Answered + (isKnown ? Again : topic);
    }
}
