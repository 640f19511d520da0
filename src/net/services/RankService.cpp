/*
 * Builds the boards and the processors from the settings and passes the server's progress on to
 * the processors. Initialize must run first, since it makes the boards and fills the map by id
 * that Activate, GetRankRewardProcessor and UpdateProgress use.
 */
#include "net/services/RankService.h"

#include "records/values/ObjectFactory.h"
#include "records/values/Packet.h"

#include <fmt/format.h>

void RankService::Initialize(const GamerServiceSettings& settings) {
    GamerServiceT::Initialize(settings);
    // The base class must be initialized before this, because _settings is read from here on.
    _leaderboards = std::make_unique<Leaderboards>(*_settings);
    for (const RankRewardProcessorData& data : _settings->rankRewardProcessors) {
        std::unique_ptr<IRankRewardProcessor> processor = ObjectFactory::NewObject<IRankRewardProcessor>(data.className);
        if (!processor) throw std::runtime_error(fmt::format("RankService :: no processor is of the class \"{}\"", data.className));
        processor->Initialize(data);
        // Asked for only after Initialize, when the processor has its data.
        const uint32_t id = processor->GetId();
        _idToRankRewardProcessor[id] = std::move(processor);
    }
}

void RankService::Activate() {
    for (const auto& [id, processor] : _idToRankRewardProcessor) processor->Activate();
}

IRankRewardProcessor* RankService::GetRankRewardProcessor(uint32_t id) const {
    const auto* found = _idToRankRewardProcessor.Find(id);
    return found ? found->get() : nullptr;
}

void RankService::UpdateProgress(const FetchRankRewardProgressResponse& response) {
    for (const RankRewardProgress& progress : response.Progresses) {
        IRankRewardProcessor* processor = GetRankRewardProcessor(progress.Id);
        // An id without a processor is passed over, and the rest of the answer still counts.
        if (!processor) continue;
        Packet packet;
        // Processors read from a packet, so the number is written into one in the short form that
        // ReadPacket takes.
        progress.Progress.WritePacketShortly(packet);
        processor->ReadPacket(packet);
    }
}
